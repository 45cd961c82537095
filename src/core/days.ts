import dayjs from 'dayjs'
import { keptTogether } from '#/core/digits'
import { language, type TextKey, t } from '#/core/translations'

/** Day groups, headings and times. Days and hours are the device's own. */

/** Records of one day, whose title is written "YYYY/MM/DD"; a list without days is one section with an empty title. */
export type Section<Record> = { title: string; data: Record[] }

/** Groups records by the calendar day of a date, newest day first, and inside a day newest first: by another date if need be. */
export function groupByDay<Record extends object>(
  records: Record[],
  dateOf: (record: Record) => string,
  orderOf = dateOf,
) {
  const sections: Section<Record>[] = []
  for (const record of records) {
    const title = dayjs(dateOf(record)).format('YYYY/MM/DD')
    const section = sections.find((one) => one.title === title)
    if (section) section.data.push(record)
    else sections.push({ title, data: [record] })
  }
  for (const section of sections) section.data = newestFirst(section.data, orderOf)
  return sections.sort((one, other) => compare(other.title, one.title))
}

/** Compares the texts of the dates; equal ones keep their order. */
export const newestFirst = <Record extends object>(records: Record[], dateOf: (record: Record) => string) =>
  [...records].sort((one, other) => compare(dateOf(other), dateOf(one)))

const compare = (one = '', other = '') => (one < other ? -1 : one > other ? 1 : 0)

/** "11:30 AM" for the customer: "ص" and "م" in Arabic. What goes to a service is `serviceTime`. */
export const timeText = (time: Date | string | number) => dateText(time, 'h:mm A')

/**
 * A date by any pattern, its words in the customer's language. Between Arabic letters it would fall apart, and
 * "22-12-2026" begin with its year: there it is kept together.
 */
export function dateText(time: Date | string | number, pattern: string) {
  const date = dayjs(time)
  const words = pattern.replace(/d{3,4}|M{3,4}|A/g, (part) => `[${t(date.format(part) as TextKey)}]`)
  return language() === 'en' ? date.format(words) : keptTogether(date.format(words))
}

/** "11:30 AM", always in English, as the services write and read it. */
export const serviceTime = (time: Date | string | number) =>
  `${dayjs(time).format('h:mm')} ${dayjs(time).hour() < 12 ? 'AM' : 'PM'}`

/** A service's "11:30 AM" as the customer reads it. */
export const timeOfService = (time: string) =>
  time.replace(/\s*(AM|PM)\s*$/i, (_, marker: string) => ` ${t(marker.toUpperCase() as TextKey)}`)

/** A day's heading over a list: "Today", or "05 March 2026". The day is written "YYYY/MM/DD". */
export function dayHeading(title: string, now: Date) {
  if (title === dayjs(now).format('YYYY/MM/DD')) return t('Today')
  return dateText(title, 'DD MMMM YYYY')
}

export type Known<Record> = { dateOf: (record: Record) => string; idOf: (record: Record) => unknown }

/** One page more: every record joins its day, unless it stands there already. */
export function withPage<Record extends object>(
  sections: Section<Record>[],
  page: Record[],
  { dateOf, idOf }: Known<Record>,
) {
  const held = sections.flatMap(({ data }) => data)
  return groupByDay([...held, ...without(page, held, idOf)], dateOf)
}

/**
 * The first page anew: what was held beyond it stays, so that nobody loses his place. A page that knows nothing of it
 * stands alone, for something may be missing between the two.
 */
export function withFirstPage<Record extends object>(
  sections: Section<Record>[],
  page: Record[],
  { dateOf, idOf }: Known<Record>,
) {
  const held = sections.flatMap(({ data }) => data)
  const beyond = without(held, page, idOf)
  return groupByDay(beyond.length < held.length ? [...page, ...beyond] : page, dateOf)
}

function without<Record>(records: Record[], others: Record[], idOf: (record: Record) => unknown) {
  const ids = new Set(others.map((record) => String(idOf(record))))
  return records.filter((record) => !ids.has(String(idOf(record))))
}
