import { beginsInArabic } from '#/core/digits'

/**
 * Whether a text runs right to left. It follows the direction of the app, unless it is written in the other script, as a
 * customer's comment can be: that follows its letters, so that a long text is cut at its end. Arabic texts often hold
 * Latin words, English ones hold Arabic only after a label.
 */
export const runsRightToLeft = (text: string, isAppRightToLeft: boolean) =>
  isAppRightToLeft ? /[\u0600-\u06FF]/.test(text) || !/[A-Za-z]/.test(text) : beginsInArabic(text)
