import { describe, expect, it } from 'vitest'
import {
  deliveryDate,
  expressOrderDate,
  isSlotOpen,
  isWindowOff,
  offeredDays,
  selectedPackets,
  withAnswer,
} from '#/express/shipmentInfo'
import { expressTimings } from '#/express/tables'

const [morning, evening] = expressTimings
/** Tuesday, 22 December 2026. */
const at = (hour: number, minute = 0, day = 22) => new Date(2026, 11, day, hour, minute)

it('names the chosen boxes, small ones first', () => {
  expect(selectedPackets({ large: 1, medium: 2, small: 0 })).toEqual([
    { size: 'medium', quantity: 2 },
    { size: 'large', quantity: 1 },
  ])
})

it('forgets the window with another day, and nothing else', () => {
  const info = { selectedDate: '22/12/2026', selectedTime: evening.value, selectedTruck: 'cold' as const }
  expect(withAnswer(info, 'selectedDate', '23/12/2026')).toEqual({ selectedDate: '23/12/2026', selectedTruck: 'cold' })
  expect(withAnswer(info, 'declaredValue', '500')).toEqual({ ...info, declaredValue: '500' })
})

describe('the pick-up', () => {
  it.each([
    [at(15, 29), '22/12/2026', { date: '22', day: 'Tuesday' }],
    [at(15, 30), '23/12/2026', { date: '23', day: 'Wednesday' }],
  ])('can be on seven days from %s', (now, value, label) => {
    const days = offeredDays(now)
    expect(days).toHaveLength(7)
    expect(days[0]).toEqual({ value, label })
  })

  it.each([
    ['22/12/2026', at(9), morning, true],
    [undefined, at(9), morning, true],
    ['23/12/2026', at(9), morning, false],
    ['22/12/2026', at(9), evening, false],
    [undefined, at(16), morning, false],
    ['22/12/2026', at(15, 40), evening, true],
  ])('on %s at %s: is the window off?', (day, now, window, isOff) => expect(isWindowOff(window, day, now)).toBe(isOff))

  it.each([
    ['22/12/2026', evening, at(15, 10), true],
    ['22/12/2026', evening, at(15, 40), false],
    ['22/12/2026', morning, at(9), false],
    ['23/12/2026', morning, at(23), true],
    // Chosen yesterday, confirmed today.
    ['22/12/2026', evening, at(9, 0, 23), false],
    ['01/01/2027', evening, at(9), true],
  ])('on %s with %o: can it still be had at %s?', (day, window, now, isOpen) =>
    expect(isSlotOpen(day, window.value, now)).toBe(isOpen),
  )

  it.each([
    [{ day: 30, month: 12, year: 2024 }, '30-12-2024', '02-01-2025'],
    [{ day: 27, month: 2, year: 2024 }, '27-02-2024', '01-03-2024'],
    [{ day: 5, month: 3, year: 2023 }, '05-03-2023', '08-03-2023'],
  ])('is written with its delivery', (pickup, date, delivery) =>
    expect([expressOrderDate(pickup), deliveryDate(pickup)]).toEqual([date, delivery]),
  )
})
