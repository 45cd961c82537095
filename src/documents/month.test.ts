import { expect, test } from 'vitest'
import { weeksOf } from '#/documents/month'

test.each([
  [
    'December 2026 begins on a Tuesday',
    2026,
    12,
    '  1 2 3 4 5|6 7 8 9 10 11 12|13 14 15 16 17 18 19|20 21 22 23 24 25 26|27 28 29 30 31  |      ',
  ],
  [
    'a month of four whole weeks',
    2026,
    2,
    '1 2 3 4 5 6 7|8 9 10 11 12 13 14|15 16 17 18 19 20 21|22 23 24 25 26 27 28|      |      ',
  ],
  [
    'six weeks in a leap year',
    2020,
    2,
    '      1|2 3 4 5 6 7 8|9 10 11 12 13 14 15|16 17 18 19 20 21 22|23 24 25 26 27 28 29|      ',
  ],
])('%s', (_, year, month, weeks) => {
  const days = weeksOf(new Date(year, month - 1, 15)).map((week) => week.map((date) => date?.getDate()).join(' '))
  expect(days.join('|')).toBe(weeks)
})
