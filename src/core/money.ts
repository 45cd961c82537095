import { keptTogether, leftToRight } from '#/core/digits'
import { language, t } from '#/core/translations'

/**
 * Rounds by the decimal digits of the number's text, halves upward: 1.005 gives 1.01 and -2.345 gives -2.34.
 * The result is a number, so trailing zeros are not shown.
 */
export function round(value: number, places: number): number {
  if (!Number.isFinite(value)) return value
  return shift(Math.round(shift(value, places)), -places)
}

function shift(value: number, places: number) {
  const [digits, exponent = '0'] = String(value).split('e')
  return Number(`${digits}e${Number(exponent) + places}`)
}

/** Adds amounts, exact to the halala. A service may send one as a text. */
export const riyals = (...amounts: number[]) =>
  amounts.reduce((sum, amount) => sum + Math.round(shift(amount, 2)), 0) / 100

/**
 * Rounds an amount that is shown: services send sums like 209.30000000000004. Texts are taken as they are. For a missing
 * amount, and for a sum that lacks one, nothing is written.
 */
export function rounded<Amount>(amount: Amount) {
  if (amount === undefined || String(amount) === 'NaN') return ''
  return typeof amount === 'number' ? riyals(amount) : amount
}

/** A sum with two decimals, as bills show it: "63.00". */
export const sumText = (...amounts: number[]) => {
  const sum = riyals(...amounts)
  return Number.isNaN(sum) ? '' : sum.toFixed(2)
}

/** A discount as bills show it: "-12.5". */
export const discountText = (discount = 0) => (Number(discount) ? leftToRight(`-${riyals(discount)}`) : 0)

/** "VAT (15%)" */
export const vatLabel = (percent?: number) => (percent === undefined ? t('VAT') : `${t('VAT')} (${percent}%)`)

/** "63.25 SR". Urdu writes "SR" in Latin letters: inside a sentence, number and currency would change places. */
export function amountText(amount?: number | string) {
  if (rounded(amount) === '') return ''
  const text = `${rounded(amount)}\u00a0${t('SR')}`
  return language() === 'urd' ? keptTogether(text) : text
}
