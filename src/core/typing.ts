import { convertNumbersToEng } from '#/core/digits'

/** What form fields take while one types, and what a finished e-mail address looks like. */
export const digitsPattern = /^[0-9]+$/
export const emailTypingPattern = /^[a-zA-Z0-9+_.-]+@?([a-zA-Z0-9.-]+)?$/
export const emailPattern = /^[a-zA-Z0-9+_.-]+@[a-zA-Z0-9.-]+$/

/** The field's text after a change: null when emptied, and as it was when the pattern refuses the new text. */
export function acceptText(previous: string | null, text: string, pattern?: RegExp): string | null {
  if (!text) return null
  const typed = pattern === digitsPattern ? convertNumbersToEng(text) : text
  return !pattern || pattern.test(typed) ? typed : previous
}
