import dayjs from 'dayjs'
import { keptTogether } from '#/core/digits'
import { language, type TextKey, t } from '#/core/translations'

/** Groups records by day and writes dates and times, all in the time zone of the phone. */

/**
 * The records of one day: `title` is "YYYY/MM/DD". It is empty for records without a date, and if a list has no days.
 */
export type Section<Record> = { title: string; data: Record[] }

/** Groups records by the day of `dateOf`, newest first. `orderOf` sorts the records inside a day, newest first too. */
export function groupByDay<Record extends object>(
  records: Record[],
  dateOf: (record: Record) => string,
  orderOf = dateOf,
) {
  const sections: Section<Record>[] = []
  for (const record of records) {
    const day = dayOf(dateOf(record))
    const title = day.isValid() ? day.format('YYYY/MM/DD') : ''
    const section = sections.find((one) => one.title === title)
    if (section) section.data.push(record)
    else sections.push({ title, data: [record] })
  }
  for (const section of sections) section.data = newestFirst(section.data, orderOf)
  return sections.sort((one, other) => compare(other.title, one.title))
}

/** Sorts by the text of the date. Records with equal dates keep their order. */
export const newestFirst = <Record extends object>(records: Record[], dateOf: (record: Record) => string) =>
  [...records].sort((one, other) => compare(dateOf(other), dateOf(one)))

type Time = Date | string | number

/** Day.js takes an undefined date for the current time, but null for none. */
const dayOf = (time: Time | undefined) => dayjs(time ?? null)

const compare = (one = '', other = '') => (one < other ? -1 : one > other ? 1 : 0)

/** The time as the customer reads it: "11:30 AM", with "ص" or "م" in Arabic. Services get `serviceTime`. */
export const timeText = (time?: Time) => dateText(time, 'h:mm A')

/**
 * A date in any Day.js pattern, with the names of days and months in the customer's language. Right-to-left text would
 * reorder its parts and begin "22-12-2026" with the year, so `keptTogether` isolates it. A missing date writes nothing.
 */
export function dateText(time: Time | undefined, pattern: string) {
  const date = dayOf(time)
  if (!date.isValid()) return ''
  const words = pattern.replace(/d{3,4}|M{3,4}|A/g, (part) => `[${t(date.format(part) as TextKey)}]`)
  return language() === 'en' ? date.format(words) : keptTogether(date.format(words))
}

/** The time as services read and write it: "11:30 AM", always in English. */
export const serviceTime = (time: Time) => `${dayjs(time).format('h:mm')} ${dayjs(time).hour() < 12 ? 'AM' : 'PM'}`

/** Translates a service's time, like "11:30 AM", for the customer. */
export const timeOfService = (time: string) =>
  time.replace(/\s*(AM|PM)\s*$/i, (_, marker: string) => ` ${t(marker.toUpperCase() as TextKey)}`)

/** The heading of a `Section`: "Today", or "05 March 2026". */
export function dayHeading(title: string, now: Date) {
  if (title === dayjs(now).format('YYYY/MM/DD')) return t('Today')
  return dateText(title, 'DD MMMM YYYY')
}

export type Dated<Record> = { dateOf: (record: Record) => string; idOf: (record: Record) => unknown }

/** Adds the next page of a list, without the records that the list already has. */
export function withPage<Record extends object>(
  sections: Section<Record>[],
  page: Record[],
  { dateOf, idOf }: Dated<Record>,
) {
  const held = sections.flatMap(({ data }) => data)
  return groupByDay([...held, ...without(page, held, idOf)], dateOf)
}

/**
 * Replaces the first page of a list that is loaded again. The records after it stay, so that the customer keeps his
 * place. If the new page has no record of the old list, others may be missing between the two: then it stands alone.
 */
export function withFirstPage<Record extends object>(
  sections: Section<Record>[],
  page: Record[],
  { dateOf, idOf }: Dated<Record>,
) {
  const held = sections.flatMap(({ data }) => data)
  const beyond = without(held, page, idOf)
  return groupByDay(beyond.length < held.length ? [...page, ...beyond] : page, dateOf)
}

function without<Record>(records: Record[], others: Record[], idOf: (record: Record) => unknown) {
  const ids = new Set(others.map((record) => String(idOf(record))))
  return records.filter((record) => !ids.has(String(idOf(record))))
}
