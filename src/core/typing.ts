import { convertNumbersToEng } from '#/core/digits'

/**
 * Patterns for the text of a form field while the customer types, and for a complete e-mail address. Under
 * `digitsPattern`, and under no other, Arabic digits are taken too and converted.
 */
export const digitsPattern = /^[0-9]+$/
export const emailTypingPattern = /^[a-zA-Z0-9+_.-]+@?([a-zA-Z0-9.-]+)?$/
export const emailPattern = /^[a-zA-Z0-9+_.-]+@[a-zA-Z0-9.-]+$/

/**
 * Phones suggest "+966 50 123 4567" for a mobile number, and put a space behind an e-mail address. The fields take only
 * the number and the address.
 */
export function withoutExtras(kind: string, text: string): string {
  if (kind === 'email') return text.trim()
  if (kind !== 'phone') return text
  const digits = convertNumbersToEng(text)
  return digits.replace(/[\s()\u200e\u200f\u202a-\u202e\u2066-\u2069-]/g, '').replace(/^(\+|00)966/, '0')
}

/** The new text of a field: null if it is empty, and the previous one if the pattern does not allow it. */
export function acceptText(previous: string | null, text: string, pattern?: RegExp): string | null {
  if (!text) return null
  const typed = pattern === digitsPattern ? convertNumbersToEng(text) : text
  return !pattern || pattern.test(typed) ? typed : previous
}
