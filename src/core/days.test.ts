import { expect, it } from 'vitest'
import { groupByDay, withFirstPage } from '#/core/days'

const known = { dateOf: ({ date }: { date: string }) => date, idOf: ({ date }: { date: string }) => date }
const days = (...numbers: number[]) => numbers.map((day) => ({ date: `2026-12-${day}T09:00:00.000Z` }))

it.each([
  ['joins what was held beyond it', days(22, 21, 20), days(21, 20, 19, 18), days(22, 21, 20, 19, 18)],
  ['stands alone where others may be missing between', days(22, 21), days(18, 17), days(22, 21)],
  ['fills an empty list', days(22, 21), [], days(22, 21)],
])('the first page, read anew, %s', (_, page, held, all) =>
  expect(withFirstPage(groupByDay(held, known.dateOf), page, known)).toEqual(groupByDay(all, known.dateOf)),
)
