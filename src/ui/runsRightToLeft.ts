const arabic = /[\u0600-\u06FF]/
const latin = /[A-Za-z]/

/**
 * Whether a text runs right to left. It follows the direction of the app, unless all its letters belong to the other
 * script, as in a customer's comment: that follows its letters, so that a long text is cut at its end.
 */
export const runsRightToLeft = (text: string, isAppRightToLeft: boolean) =>
  isAppRightToLeft ? arabic.test(text) || !latin.test(text) : arabic.test(text) && !latin.test(text)
