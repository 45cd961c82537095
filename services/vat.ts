import { round } from '#/core/money'

/** The value added tax, in percent. */
export const vat = 15

export const vatOn = (net: number) => round((net * vat) / 100, 2)
