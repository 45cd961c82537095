import { beforeAll, describe, expect, it } from 'vitest'
import {
  earliestPickup,
  getIntervals,
  getIntervalsFromParticularDate,
  getTimeIntervals,
  pickupInTime,
  slotsToCome,
  startOf,
} from '#/booking/timeSlots'
import { setLanguage } from '#/core/translations'

beforeAll(() => setLanguage('en'))

// 2027-01-06 is a Wednesday.
const days = { Wednesday: '2027-01-06', Thursday: '2027-01-07', Friday: '2027-01-08' }
const on = (day: keyof typeof days, time: string) => new Date(`${days[day]}T${time}`)

describe('the slots from now on', () => {
  it.each([
    // day, time, truck, dates, first date, last date, number of slots, first slot, last slot
    ['Wednesday', '10:07:35', {}, 14, 'Today', 'Tue 19 Jan', 47, '10:07 AM - 10:17 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '06:00', {}, 14, 'Today', 'Tue 19 Jan', 57, '8:30 AM - 8:40 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '00:30', {}, 14, 'Today', 'Tue 19 Jan', 66, '12:30 AM - 12:40 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '01:55', {}, 14, 'Today', 'Tue 19 Jan', 57, '8:30 AM - 8:40 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '14:25', {}, 14, 'Today', 'Tue 19 Jan', 21, '8:20 PM - 8:30 PM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '22:49', {}, 14, 'Today', 'Tue 19 Jan', 7, '10:49 PM - 10:59 PM', '11:49 PM - 11:59 PM'],
    ['Wednesday', '22:50', {}, 15, 'Thu 7 Jan', 'Today', 51, '7:00 AM - 7:10 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '23:49', {}, 14, 'Thu 7 Jan', 'Wed 20 Jan', 101, '7:00 AM - 7:10 AM', '11:40 PM - 11:50 PM'],
    ['Thursday', '22:55', {}, 15, 'Fri 8 Jan', 'Today', 6, '10:55 PM - 11:05 PM', '11:45 PM - 11:55 PM'],
    [
      'Thursday',
      '23:55',
      { timeGap: 30 },
      14,
      'Fri 8 Jan',
      'Thu 21 Jan',
      16,
      '3:30 PM - 4:00 PM',
      '11:00 PM - 11:30 PM',
    ],
    ['Friday', '10:00', {}, 14, 'Today', 'Thu 21 Jan', 33, '1:00 PM - 1:10 PM', '11:40 PM - 11:50 PM'],
    ['Friday', '14:55', {}, 14, 'Today', 'Thu 21 Jan', 21, '8:20 PM - 8:30 PM', '11:40 PM - 11:50 PM'],
    ['Friday', '23:00', {}, 15, 'Sat 9 Jan', 'Today', 53, '7:00 AM - 7:10 AM', '11:40 PM - 11:50 PM'],
    ['Wednesday', '10:00', { timeGap: 60 }, 14, 'Today', 'Tue 19 Jan', 7, '10:00 AM - 11:00 AM', '10:20 PM - 11:20 PM'],
    ['Wednesday', '14:00', { delay: 60 }, 14, 'Today', 'Tue 19 Jan', 21, '8:20 PM - 8:30 PM', '11:40 PM - 11:50 PM'],
    [
      'Wednesday',
      '14:00',
      { delay: 60, workingHours: 'true' },
      14,
      'Today',
      'Tue 19 Jan',
      18,
      '8:50 PM - 9:00 PM',
      '11:40 PM - 11:50 PM',
    ],
    [
      'Wednesday',
      '03:00',
      { workingHours: true },
      14,
      'Today',
      'Tue 19 Jan',
      57,
      '8:30 AM - 8:40 AM',
      '11:40 PM - 11:50 PM',
    ],
    [
      'Wednesday',
      '09:00',
      { delay: 60, workingHours: true },
      14,
      'Today',
      'Tue 19 Jan',
      47,
      '10:01 AM - 10:11 AM',
      '11:40 PM - 11:50 PM',
    ],
  ] as const)('%s at %s with %o', (day, time, truck, count, firstDate, lastDate, slots, firstSlot, lastSlot) => {
    const { dates, times } = getIntervals(on(day, time), truck)
    expect([dates.length, dates[0]?.label, dates.at(-1)?.label]).toEqual([count, firstDate, lastDate])
    expect([times.length, times[0], times.at(-1)]).toEqual([slots, firstSlot, lastSlot])
  })
})

it('offers every slot of a later date', () => {
  expect(getTimeIntervals(on('Wednesday', '00:00'))).toHaveLength(69)
  const friday = getTimeIntervals(on('Friday', '00:00'), 30)
  expect([friday.length, friday[0], friday[4], friday.at(-1)]).toEqual([
    15,
    '12:00 AM - 12:30 AM',
    '1:00 PM - 1:30 PM',
    '11:20 PM - 11:50 PM',
  ])
})

it('counts from a date that lies ahead', () => {
  const { dates, times } = getIntervalsFromParticularDate(on('Wednesday', '10:00'), {}, on('Friday', '00:00'))
  expect([dates.length, dates[0]?.value, times.length]).toEqual([14, '08/01/2027', 45])
})

it('moves a pick-up to the earliest slot, or finds none', () => {
  expect(earliestPickup(on('Wednesday', '22:50'), {})).toEqual({
    day: 7,
    month: 1,
    year: 2027,
    startTime: '7:00 AM',
    endTime: '7:10 AM',
  })
  expect(earliestPickup(on('Thursday', '23:55'), { timeGap: 600 })).toBeUndefined()
})

it.each([
  // pick-up, time now, minutes that the truck needs, new pick-up
  ['10:30 AM', '09:30:40', 60, '10:30 AM'],
  ['10:30 AM', '09:31', 60, '10:31 AM'],
  ['10:30 AM', '14:00', 60, '8:20 PM'],
  // A driver has to accept an order at least four minutes before its pick-up.
  ['10:30 AM', '10:25', undefined, '10:35 AM'],
])('a pick-up at %s is at %s, with %s minutes to come, one at %s', (startTime, time, delay, becomes) => {
  const pickup = { day: 6, month: 1, year: 2027, startTime, endTime: '' }
  expect(pickupInTime(pickup, { delay }, on('Wednesday', time)).startTime).toBe(becomes)
})

it('offers no slot that has begun or comes too soon for the truck, and no day without one', () => {
  const slotsOf = (...slots: string[]) => slots.map((value) => ({ value }))
  const offered = [
    { label: '', value: '6-1-2027', timeSlots: slotsOf('11:30 AM - 12:00 PM', '12:00 PM - 12:30 PM') },
    { label: '', value: '7-1-2027', timeSlots: slotsOf('8:30 AM - 9:00 AM') },
  ]
  const slots = (time: string, delay?: number) =>
    slotsToCome(offered, { delay }, on('Wednesday', time)).map(({ timeSlots }) => timeSlots.length)
  expect([slots('11:00'), slots('11:30'), slots('12:00')]).toEqual([[2, 1], [1, 1], [1]])
  // This truck needs an hour and a half. Slots that are up to half an hour too early are still offered.
  expect([slots('10:30', 90), slots('10:31', 90), slots('11:01', 90)]).toEqual([[2, 1], [1, 1], [1]])
})

it('reads the moment of a pick-up back', () => {
  const pickup = { day: 6, month: 1, year: 2027, endTime: '' }
  expect(startOf({ ...pickup, startTime: '12:10 AM' })).toEqual(on('Wednesday', '00:10'))
  expect(startOf({ ...pickup, startTime: '12:00 PM' })).toEqual(on('Wednesday', '12:00'))
  expect(startOf({ ...pickup, startTime: '8:30 PM' })).toEqual(on('Wednesday', '20:30'))
})
