import { afterEach, expect, it } from 'vitest'
import { dateText, groupByDay, withFirstPage } from '#/core/days'
import { keptTogether } from '#/core/digits'
import { setLanguage } from '#/core/translations'

afterEach(() => setLanguage('en'))

const known = { dateOf: ({ date }: { date: string }) => date, idOf: ({ date }: { date: string }) => date }
const days = (...numbers: number[]) => numbers.map((day) => ({ date: `2026-12-${day}T09:00:00.000Z` }))

it.each([
  ['joins what was held beyond it', days(22, 21, 20), days(21, 20, 19, 18), days(22, 21, 20, 19, 18)],
  ['stands alone where others may be missing between', days(22, 21), days(18, 17), days(22, 21)],
  ['fills an empty list', days(22, 21), [], days(22, 21)],
])('the first page, read anew, %s', (_, page, held, all) =>
  expect(withFirstPage(groupByDay(held, known.dateOf), page, known)).toEqual(groupByDay(all, known.dateOf)),
)

it('puts records without a date last, under no day', () => {
  const records = [{ date: undefined }, ...days(22), { date: '' }]
  const sections = groupByDay(records, ({ date }) => date as string)
  expect(sections.map(({ title, data }) => [title, data.length])).toEqual([
    ['2026/12/22', 1],
    ['', 2],
  ])
})

it.each([
  ['en', '22-Dec-2026 - 9AM', 'Tuesday 22 December'],
  ['ara', keptTogether('22-ديسمبر-2026 - 9ص'), keptTogether('الثلاثاء 22 ديسمبر')],
  ['urd', keptTogether('22-دسمبر-2026 - 9AM'), keptTogether('منگل 22 دسمبر')],
] as const)('writes dates in %s', (language, ...texts) => {
  setLanguage(language)
  const morning = new Date(2026, 11, 22, 9, 41)
  expect([dateText(morning, 'DD-MMM-YYYY - hA'), dateText(morning, 'dddd D MMMM')]).toEqual(texts)
})
