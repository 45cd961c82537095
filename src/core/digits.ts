import { config } from '#/core/config'

/** Digits as Arabic and Urdu keyboards type them become "0" to "9"; everything else stays. */
export const convertNumbersToEng = (text: string) =>
  text
    .replace(/[\u0660-\u0669]/g, (digit) => String(digit.charCodeAt(0) - 0x660))
    .replace(/[\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) - 0x6f0))

/** The mobile number as people write it here: 0 and nine digits. Any other text comes back unchanged. */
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

/** A number of the phone's contacts as a field takes it: its digits alone. One without digits is no number. */
export function numberExtractor(number: string): string | null {
  const digits = convertNumbersToEng(number).replace(/\D/g, '')
  return (config.ENVIRONMENT === 'qa' ? addCountryCode(digits) : digits) || null
}

function nationalPart(number: string) {
  if (number.length === 12 && number.startsWith('966')) return number.slice(3)
  if (number.length === 10 && number.startsWith('0')) return number.slice(1)
  return number
}

const isolate = '\u2066'
const endIsolate = '\u2069'
/** Keeps a number with a sign, a telephone number or a time range in its own order inside a right-to-left text. */
export const leftToRight = (text: string) => isolate + text + endIsolate

/** Keeps a text of one kind together, in the order that its own letters ask for: "8:30 ص - 9:00 ص", "4 t". */
export const keptTogether = (text: string) => `\u2068${text}${endIsolate}`
