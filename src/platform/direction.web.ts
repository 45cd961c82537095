import { tellLanguage } from '#/platform/browser/tellLanguage'
import { phone } from '#/platform/phone'

const key = `${phone.os}.direction`
const atStart = globalThis.localStorage?.getItem(key) === 'rtl'

if (typeof document !== 'undefined') {
  const language = localStorage.getItem(`${phone.os}.localize`)
  document.documentElement.dir = atStart ? 'rtl' : 'ltr'
  // The browser scrolls to a focused field, and would shift the whole app if the field's panel is still sliding in.
  document.getElementById('root')?.style.setProperty('overflow', 'clip')
  document.documentElement.lang = language === 'ara' ? 'ar' : language === 'urd' ? 'ur' : 'en'
  tellLanguage()
}

export const isRightToLeft = () => atStart

export const forceRightToLeft = (flag: boolean) => localStorage.setItem(key, flag ? 'rtl' : 'ltr')
