import dayjs from 'dayjs'

/** The days of a month in six weeks, from Sunday to Saturday. Days of other months are undefined. */
export function weeksOf(month: Date): (Date | undefined)[][] {
  const first = dayjs(month).startOf('month')
  return Array.from({ length: 6 }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const date = first.add(week * 7 + weekday - first.day(), 'day')
      return date.isSame(first, 'month') ? date.toDate() : undefined
    }),
  )
}
