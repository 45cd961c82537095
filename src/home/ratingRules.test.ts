import { expect, it } from 'vitest'
import type { OrderRecord } from '#/core/records'
import { hasRated, recentOrder } from '#/home/ratingRules'

it.each([
  [null, undefined],
  [[], undefined],
  [['2025/01/09', '2024/12/31'], undefined],
  [['2025/01/10', '2024/12/31'], 'order of 2025/01/10'],
])('after orders of %j, asks after the %s', (days, orderID) => {
  const orderOf = (title: string) => ({ orderID: `order of ${title}` }) as OrderRecord
  expect(recentOrder(days?.map((title) => ({ title, data: [orderOf(title)] })) ?? null)).toBe(orderID)
})

it.each([
  [undefined, false],
  [{}, false],
  [{ status: true }, true],
  [[], false],
  [[{ rating: 4 }], true],
])('reads %j as rated: %s', (answer, rated) => expect(hasRated(answer)).toBe(rated))
