import { convertNumbersToEng } from '#/core/digits'

/** Patterns for the text of a form field while the customer types, and for a complete e-mail address. */
export const digitsPattern = /^[0-9]+$/
export const emailTypingPattern = /^[a-zA-Z0-9+_.-]+@?([a-zA-Z0-9.-]+)?$/
export const emailPattern = /^[a-zA-Z0-9+_.-]+@[a-zA-Z0-9.-]+$/

/** The new text of a field: null if it is empty, and the previous one if the pattern does not allow it. */
export function acceptText(previous: string | null, text: string, pattern?: RegExp): string | null {
  if (!text) return null
  const typed = pattern === digitsPattern ? convertNumbersToEng(text) : text
  return !pattern || pattern.test(typed) ? typed : previous
}
