import { expect, it } from 'vitest'
import { hasRated, hasRecentOrder } from '#/home/ratingRules'

it.each([
  [null, false],
  [[], false],
  [['2025/01/09', '2024/12/31'], false],
  [['2025/01/10', '2024/12/31'], true],
])('asks after orders of %j: %s', (days, asks) => {
  expect(hasRecentOrder(days?.map((title) => ({ title, data: [] })) ?? null)).toBe(asks)
})

it.each([
  [undefined, false],
  [{}, false],
  [{ status: true }, true],
  [[], false],
  [[{ rating: 4 }], true],
])('reads %j as rated: %s', (answer, rated) => expect(hasRated(answer)).toBe(rated))
