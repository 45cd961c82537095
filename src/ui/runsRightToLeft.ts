const arabic = /[\u0600-\u06FF]/
const latin = /[A-Za-z]/

/**
 * Whether a text runs from the right. As a rule it runs as the app does. One in which no letter is of the app's own
 * writing, such as a comment that somebody typed, runs as its letters do: shortened, it loses its end, not its beginning.
 */
export const runsRightToLeft = (text: string, isAppRightToLeft: boolean) =>
  isAppRightToLeft ? arabic.test(text) || !latin.test(text) : arabic.test(text) && !latin.test(text)
