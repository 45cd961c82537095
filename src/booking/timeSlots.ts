import dayjs from 'dayjs'
import { dateText, timeOfService } from '#/core/days'
import { keptTogether } from '#/core/digits'
import type { PickupTime, TruckType } from '#/core/records'
import { type TextKey, t } from '#/core/translations'

/**
 * Calculates which pick-up dates and slots a truck type allows now, given the hours in which trucks are loaded. Times
 * of a day are minutes from midnight. Slots are texts as the services write them: "8:30 AM - 8:40 AM".
 */

export type TruckTimes = Partial<Pick<TruckType, 'delay' | 'timeGap' | 'workingHours'>>
type Window = { opens: number; closes: number }

/** A day as the order service offers it. Its `value` looks like "7-1-2027", that of a slot like "8:30 AM - 9:30 AM". */
export type TimeSlotDay = { label: string; value: string; timeSlots: { value: string }[] }

type DateEntry = { label: string; value: string }
type Intervals = { dates: DateEntry[]; times: string[] }

const clock = (hour: number, minute = 0) => hour * 60 + minute

/** The last window of a day ends at 23:59. Later slots belong to the next day. */
const nightEnd = clock(23, 59)
const slots: Window[] = [
  { opens: clock(0), closes: clock(2) },
  { opens: clock(8, 30), closes: clock(14, 30) },
  { opens: clock(20, 20), closes: nightEnd },
]
const fridaySlots: Window[] = [
  { opens: clock(0), closes: clock(2) },
  { opens: clock(13), closes: clock(15) },
  { opens: clock(20, 20), closes: nightEnd },
]

const isFriday = (day: Date) => day.getDay() === 5
const windowsOf = (day: Date) => (isFriday(day) ? fridaySlots : slots)
const firstStartOfNextDay = (day: Date) => (isFriday(day) ? clock(15, 30) : clock(7))

const minuteOf = (time: Date) => clock(time.getHours(), time.getMinutes())
const at = (day: Date, minute: number) => new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minute)
const midnight = (time: Date) => at(time, 0)

/** The dates and slots from now on. The first date is selected at first, and `times` are the slots of that date. */
export function getIntervals(now: Date, truck: TruckTimes): Intervals {
  const delay = truck.delay || 0
  const earliest = isOn(truck.workingHours) ? afterWorkingMinutes(now, delay + 1) : at(now, minuteOf(now) + delay)
  return merged(windowsOf(at(now, minuteOf(now) + delay)), earliest, truck, now)
}

/** The same for a later date, counted from its midnight. The truck's delay counts as plain minutes there. */
export const getIntervalsFromParticularDate = (now: Date, truck: TruckTimes, date: Date): Intervals =>
  merged(windowsOf(date), at(date, truck.delay || 0), truck, now)

/** All slots of a date. The first date is different: `getIntervals` has its slots. */
export const getTimeIntervals = (date: Date, timeGap?: number): string[] =>
  windowsOf(date).flatMap(({ opens, closes }) => slotsBetween(opens, closes, timeGap))

/** The earliest possible pick-up, or undefined if no slot is left. */
export function earliestPickup(now: Date, truck: TruckTimes): PickupTime | undefined {
  const { dates, times } = getIntervals(now, truck)
  return dates[0] && times[0] ? pickupTimeOf(dates[0].value, times[0]) : undefined
}

/**
 * An order counts as late four minutes before its pick-up. When a late pick-up is moved, the new one must leave a
 * driver time to accept, so every truck gets at least ten minutes.
 */
export const withTimeToAccept = (truck: TruckTimes): TruckTimes => ({ ...truck, delay: Math.max(truck.delay ?? 0, 10) })

const soonest = (truck: TruckTimes, now: Date) => at(now, minuteOf(now) + (withTimeToAccept(truck).delay ?? 0))

/** The pick-up time, or the earliest possible one if no truck can be there in time. The current minute still counts. */
export const pickupInTime = (pickup: PickupTime, truck: TruckTimes, now: Date): PickupTime =>
  startOf(pickup) < soonest(truck, now) ? (earliestPickup(now, withTimeToAccept(truck)) ?? pickup) : pickup

/** How many minutes later a pick-up may become without telling the customer. */
export const unnoticedMinutes = 30

/** Drops the slots that the truck can no longer reach. They may have been offered a while ago. */
export function slotsToCome(days: TimeSlotDay[], truck: TruckTimes, now: Date): TimeSlotDay[] {
  const first = Math.max(now.getTime() + 1, soonest(truck, now).getTime() - unnoticedMinutes * 60_000)
  const isToCome = (pickup: PickupTime) => startOf(pickup).getTime() >= first
  return days
    .map((day) => ({
      ...day,
      timeSlots: day.timeSlots.filter((slot) => isToCome(pickupTimeOf(day.value, slot.value))),
    }))
    .filter((day) => day.timeSlots.length > 0)
}

/** Turns a day ("DD/MM/YYYY" or "DD-MM-YYYY") and a slot into a pick-up time as orders have it. */
export function pickupTimeOf(date: string, slot: string): PickupTime {
  const [day = 0, month = 0, year = 0] = date.split(/[/-]/).map((part) => Number.parseInt(part, 10))
  const [startTime = '', endTime = ''] = slot.split(' - ')
  return { day, month, year, startTime, endTime }
}

/** When a pick-up starts. */
export function startOf({ day, month, year, startTime }: PickupTime): Date {
  const [, hour = 0, minute = 0, marker] = /(\d+):(\d+) *(AM|PM)/i.exec(startTime) ?? []
  const half = String(marker).toUpperCase() === 'PM' ? 12 : 0
  return new Date(year, month - 1, day, (Number(hour) % 12) + half, Number(minute))
}

const isOn = (flag: TruckTimes['workingHours']) => flag === true || flag === 'true'

/** Returns the time after `count` more minutes inside the loading hours. Both ends of a window count. */
function afterWorkingMinutes(now: Date, count: number): Date {
  let day = midnight(now)
  let minute = minuteOf(now)
  let left = count
  for (;;) {
    for (const { opens, closes } of windowsOf(day)) {
      const first = Math.max(opens, minute + 1)
      const minutes = closes - first + 1
      if (minutes <= 0) continue
      if (left <= minutes) return at(day, first + left - 1)
      left -= minutes
    }
    day = at(day, clock(24))
    minute = -1
  }
}

/** Joins the offers of all windows of a date. Late in the evening the early windows already offer the next day. */
function merged(windows: Window[], earliest: Date, { timeGap }: TruckTimes, now: Date): Intervals {
  const offers = windows
    .map((window) => offerOf(window, earliest, timeGap || 10))
    .filter((offer) => offer !== undefined)
  const dates = offers.flatMap((offer) => pickerDateArray(now, { date: offer.day }))
  return {
    dates: dates.filter((entry, index) => dates.findIndex((one) => one.value === entry.value) === index),
    times: [...new Set(offers.flatMap((offer) => offer.times))],
  }
}

function offerOf({ opens, closes }: Window, earliest: Date, gap: number): { day: Date; times: string[] } | undefined {
  const start = minuteOf(earliest) < opens ? at(earliest, opens) : earliest
  let end = at(start, minuteOf(start) + gap)
  // Adds an hour if the slot does not fit into the window. This moves late slots to the next day.
  if (minuteOf(end) <= opens || minuteOf(end) >= closes) end = at(end, minuteOf(end) + 60)
  const last = midnight(end) > midnight(start) ? end : start
  if (minuteOf(last) >= closes && closes !== nightEnd) return undefined
  const day = midnight(minuteOf(last) < closes ? last : at(last, clock(24)))
  const from = day.getTime() === midnight(start).getTime() ? minuteOf(start) : firstStartOfNextDay(day)
  return { day, times: slotsBetween(from, closes, gap) }
}

function slotsBetween(from: number, to: number, timeGap = 0): string[] {
  const gap = timeGap || 10
  const count = Math.max(0, Math.floor((to - from) / gap))
  return Array.from({ length: count }, (_, index) => {
    const start = from + index * gap
    return `${timeText(start)} - ${timeText(start + gap)}`
  })
}

function timeText(minute: number) {
  const hour = Math.floor(minute / 60)
  return `${hour % 12 || 12}:${String(minute % 60).padStart(2, '0')} ${hour % 24 < 12 ? 'AM' : 'PM'}`
}

/** The days from a date on. Today gets its name as label. */
function pickerDateArray(now: Date, { date = now, daysCount = 14 } = {}): DateEntry[] {
  return daysFrom(date, daysCount).map((day) => ({
    label: day.isSame(now, 'day') ? t('Today') : dayText(day.toDate()),
    value: day.format('DD/MM/YYYY'),
  }))
}

/** The days of an express shipment, with the number and the weekday apart. */
export const expressDateArray = (from: Date, daysCount: number) =>
  daysFrom(from, daysCount).map((day) => ({
    label: { date: day.format('D'), day: t(day.format('dddd') as TextKey) },
    value: day.format('DD/MM/YYYY'),
  }))

const daysFrom = (date: Date, count: number) =>
  Array.from({ length: count }, (_, index) => dayjs(date).add(index, 'day'))

/** "Fri 12 Jan" in the app's language. */
const dayText = (day: Date) => dateText(day, 'ddd D MMM')

/** "8:30 AM - 9:30 AM" in the customer's language. */
export const slotText = (slot: string) => keptTogether(slot.split(' - ').map(timeOfService).join(' - '))

/** The slot of a pick-up time. */
export const hoursText = ({ startTime, endTime }: PickupTime) =>
  slotText([startTime, endTime].filter(Boolean).join(' - '))

/** The chosen pick-up time in two lines: the day and the slot. */
export const displayTime = (pickup: PickupTime) => `${dayText(startOf(pickup))}\n${hoursText(pickup)}`
