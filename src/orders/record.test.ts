/*
 * Checks the pure helpers that turn an order into what lists and pages show, and the two clock
 * rules for its pick-up time. Most cases are table rows that feed one input to a helper and
 * compare the result. The clock helpers take the current time as an argument, so the tests pass
 * fixed moments and need no fake timers.
 */
import { describe, expect, it } from 'vitest'
import type { OrderRecord, RequestedOrder } from '#/core/records'
import { dateTimeValidation, isExpired } from '#/orders/pickup'
import { orderKind, paymentLabels, paymentMark, pickupText } from '#/orders/record'

const stops = [{ city: 'Riyadh', address: 'Al Malqa', lat: 24.8, long: 46.6 }]

// The rows hold just the fields that decide the kind, hence the cast. Each row but the last
// carries a tripID, which shows that the packet type and the absence of stops are looked at before
// it.
it.each<[Partial<OrderRecord>, string]>([
  [{ type: 'packet', tripID: '1' }, 'express'],
  [{ tripID: '1' }, 'partial'],
  [{ targetLocation: stops, tripID: '1' }, 'trip'],
  [{ targetLocation: stops }, 'general'],
])('an order with %j is %s', (order, kind) => expect(orderKind(order as RequestedOrder)).toBe(kind))

// The mark follows a fixed priority, while the labels keep the order of the modes: cash before
// applepay still gives the applepay mark but reads "Cash/Apple Pay". Credit and wallet together
// fall back to mobile, because either one gives its own mark only when it stands alone.
it.each([
  [['cash', 'applepay'], 'applepay', 'Cash/Apple Pay'],
  [['wallet', 'cash'], 'cash', 'Wallet/Cash'],
  [['stcpay', 'wallet'], 'stcpay', 'STC PAY/Wallet'],
  [['credit'], 'credit', 'Credit'],
  [['wallet'], 'wallet', 'Wallet'],
  [['credit', 'wallet'], 'mobile', 'Credit/Wallet'],
  [['4242'], 'mobile', 'Card'],
  [['PayAfterDelivery'], 'mobile', 'Pay At Delivery'],
  [[], 'mobile', 'Online'],
])('%j shows the mark of %s and reads %s', (modes, mark, labels) =>
  expect([paymentMark(modes), paymentLabels(modes).join('/')]).toEqual([mark, labels]),
)

/**
 * The fixed offset makes each moment the same on every machine.
 */
const at = (time: string) => new Date(`2026-12-22T${time}+03:00`)
const pickup = (startTime: string, day = 22) => ({ day, month: 12, year: 2026, startTime, endTime: '11:00 AM' })

it('a pick-up is written without leading zeros', () => {
  const text = pickupText({ day: 5, month: 3, year: 2024, startTime: '8:30 AM', endTime: '8:40 AM' })
  expect(text.replace(/[\u2066-\u2069]/g, '')).toBe('5-3-2024\u20028:30 AM - 8:40 AM')
})

describe('the clock', () => {
  // The limit for 10:00 is 09:56:00, and the comparison is strict: that exact second is not yet
  // expired, the next one is. "soon" holds no digit and so never expires.
  it.each([
    ['10:00 AM', '09:56:00', false],
    ['10:00 AM', '09:56:01', true],
    ['soon', '09:56:01', false],
  ])('an order for %s at %s: expired is %s', (startTime, time, expired) =>
    expect(isExpired({ pickupTime: pickup(startTime) }, at(time))).toBe(expired),
  )

  // Both sides are cut to the full hour. At 09:55 the 9:40 slot compares 9:00 with 9:00 and
  // counts; at 10:05 it compares 9:00 with 10:00 and does not. The slot of the 23rd counts late on
  // the 22nd, since whole dates are compared and not just hours.
  it.each([
    [pickup('9:40 AM'), '09:55:00', true],
    [pickup('9:40 AM'), '10:05:00', false],
    [pickup('9:40 AM', 23), '22:00:00', true],
  ])('%j still counts at %s: %s', (chosen, time, counts) => expect(dateTimeValidation(chosen, at(time))).toBe(counts))
})
