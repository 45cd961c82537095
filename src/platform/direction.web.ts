import { phone } from '#/platform/phone'

const key = `${phone.os}.direction`
const atStart = globalThis.localStorage?.getItem(key) === 'rtl'

if (typeof document !== 'undefined') document.documentElement.dir = atStart ? 'rtl' : 'ltr'

export const isRightToLeft = () => atStart

export const forceRightToLeft = (flag: boolean) => localStorage.setItem(key, flag ? 'rtl' : 'ltr')
