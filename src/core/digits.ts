import { config } from '#/core/config'

/** Turns the digits of Arabic and Urdu keyboards into "0" to "9". */
export const convertNumbersToEng = (text: string) =>
  text
    .replace(/[\u0660-\u0669]/g, (digit) => String(digit.charCodeAt(0) - 0x660))
    .replace(/[\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) - 0x6f0))

/** The mobile number as customers write it: 0 and nine digits. Other texts come back unchanged. */
export function removeCountryCode(number: string | undefined | null): string {
  const national = nationalPart(number ?? '')
  return national.length === 9 ? `0${national}` : national
}

/** The mobile number as the services store it: 966 and nine digits. Ten digits without a leading 0 are Indian. */
export function addCountryCode(number: string | undefined | null): string {
  const text = number ?? ''
  if (text.length === 10 && !text.startsWith('0')) return `91${text}`
  const national = text.length === 10 ? text.slice(1) : text
  return national.length === 9 ? `966${national}` : national
}

/** The digits of a number from the phone's contacts, or null if it has none. */
export function numberExtractor(number: string): string | null {
  const digits = convertNumbersToEng(number).replace(/\D/g, '')
  return (config.ENVIRONMENT === 'qa' ? addCountryCode(digits) : digits) || null
}

function nationalPart(number: string) {
  if (number.length === 12 && number.startsWith('966')) return number.slice(3)
  if (number.length === 10 && number.startsWith('0')) return number.slice(1)
  return number
}

const startLeftToRight = '\u2066'
const startRightToLeft = '\u2067'
const end = '\u2069'

/** Keeps signed numbers, telephone numbers and ranges in left-to-right order inside a right-to-left text. */
export const leftToRight = (text?: string) => (text ? startLeftToRight + text + end : '')

/**
 * Whether the first word of a text is Arabic or Urdu. Codes do not count, as in "RRRD2929، طريق الملك فهد", and neither
 * does the Arabic comma, which English addresses hold too.
 */
export const beginsInArabic = (text: string) =>
  /^[^A-Za-z]*[\u0620-\u064A\u066E-\u06D3]/.test(text.replace(/[\w+]*\d[\w+]*/g, ''))

/** Keeps the parts of a text like "8:30 ص - 9:00 ص" or an address together inside a text of the other direction. */
export const keptTogether = (text?: string) =>
  text ? (beginsInArabic(text) ? startRightToLeft : startLeftToRight) + text + end : ''
