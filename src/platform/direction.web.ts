import { phone } from '#/platform/phone'

const key = `${phone.os}.direction`
const atStart = globalThis.localStorage?.getItem(key) === 'rtl'

if (typeof document !== 'undefined') {
  const language = localStorage.getItem(`${phone.os}.localize`)
  document.documentElement.dir = atStart ? 'rtl' : 'ltr'
  document.documentElement.lang = language === 'ara' ? 'ar' : language === 'urd' ? 'ur' : 'en'
}

export const isRightToLeft = () => atStart

export const forceRightToLeft = (flag: boolean) => localStorage.setItem(key, flag ? 'rtl' : 'ltr')
