import { beforeEach, describe, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import type { DetailsReply, OrderRecord } from '#/core/records'
import { Books } from '../books'
import { truckInvoiceOf } from '../documents/invoices'
import { creditOf, transactionsOf, walletChange } from '../payments/wallets'
import { orderDetailsHandlers } from './details'
import { type DriverStep, drive } from './drivers'
import { ordersHandlers } from './handlers'
import { type Order, recordOf, type Trip } from './orderBook'
import { addOrder, type SampleOrder } from './pastOrders'

let books: Books
let events: string[]
beforeEach(() => {
  books = new Books(
    () => new Date('2026-12-22T09:41:00+03:00'),
    () => 0.5,
  )
  events = []
})

const context = {
  language: 'en' as const,
  emit: (userID: string, event: string) => void events.push(`${event} ${userID}`),
  sendText() {},
  sendPush() {},
}

/** An order for 1,000 riyals, paid by a customer who had no wallet. */
const paidOrder = (more: Partial<SampleOrder> = {}) =>
  addOrder(books, { userID: 'USR1001', paymentMode: ['4242'], more: { totalPrice: 1000, price: 1000 }, ...more })

const refunded = () => riyals(...transactionsOf(books, 'USR1001').map(walletChange))

const names = ({ userID, orderID }: Order) => ({ userID, orderID })
const steps = ({ orderID }: Order, ...all: DriverStep[]) => {
  for (const step of all) drive(books, context, orderID, step)
}
const amounts = ({ trips }: Order) => trips.map(({ offer }) => offer.totalDriverAmount)

describe('an order that lacks drivers', () => {
  test('is cancelled if it has no driver at all, and its whole price refunded', () => {
    const order = paidOrder({ trucks: 3 })
    ordersHandlers.changeOfRequiredDriversByUser(names(order), books, context)
    expect([order.list, order.refundedAmount, refunded()]).toEqual(['cancelled', 1000, 1000])
    expect(events).toEqual(['USER_CANCELLED_ORDER USR1001'])
    expect(() => ordersHandlers.changeOfRequiredDriversByUser(names(order), books, context)).toThrow('cancelled')
    expect(refunded()).toBe(1000)
  })

  test('keeps the drivers that it has, and the price of the other trucks is refunded to the halala', () => {
    const order = paidOrder({ trucks: 3 })
    steps(order, 'accept', 'start')
    expect(order.list).toBe('current')
    expect(recordOf(order)).toMatchObject({ acceptedDriver: 1, pendingDrivers: 2, trucksCount: 3 })

    ordersHandlers.changeOfRequiredDriversByUser(names(order), books, context)
    expect([order.list, order.trucksCount, order.totalPrice, refunded()]).toEqual(['current', 1, 333.33, 666.67])
    steps(order, 'finish')
    expect(order.list).toBe('completed')
  })

  test('stays a current order after the delivery, until the truck without a driver is cancelled', () => {
    const order = paidOrder({ trucks: 2 })
    steps(order, 'accept', 'finish')
    expect(order.list).toBe('current')
    ordersHandlers.changeOfRequiredDriversByUser(names(order), books, context)
    expect(order.list).toBe('completed')
    expect(events.at(-1)).toBe('TRIP_COMPLETED USR1001')
  })

  test('costs less if it is unpaid, but nothing is refunded', () => {
    const order = addOrder(books, { userID: 'USR1001', trucks: 2, paymentMode: ['PayAfterDelivery'] })
    const { totalPrice } = order
    steps(order, 'accept')
    ordersHandlers.changeOfRequiredDriversByUser(names(order), books, context)
    expect(order.totalPrice).toBeCloseTo(totalPrice / 2, 1)
    expect(refunded()).toBe(0)
    const invoice = truckInvoiceOf(books, order)
    expect(invoice).toMatchObject({ trucksCount: 1, totalPrice: order.totalPrice })
    expect(invoice).not.toHaveProperty('totalRepaymentAmount')
  })
})

test('an order with payment at delivery is counted from the moment when it becomes a current order', () => {
  const count = () => ordersHandlers.getUserPADOrders({ userID: 'USR1001' }, books, context)
  const order = paidOrder({ paymentMode: ['PayAfterDelivery'] })
  expect(count()).toBe(0)
  steps(order, 'start')
  expect(count()).toBe(1)
  steps(order, 'finish')
  expect([order.list, count()]).toEqual(['current', 1])
})

test('drivers share the price of an order, also after one of them was replaced', () => {
  const order = paidOrder({ trucks: 3 })
  steps(order, 'accept', 'accept', 'accept')
  expect(amounts(order)).toEqual([333.33, 333.34, 333.33])
  const before = order.trips.map(({ offer }) => offer.driverID)
  steps(order, 'give up', 'accept')
  expect(amounts(order)).toEqual([333.33, 333.34, 333.33])
  expect(order.trips.map(({ offer }) => offer.driverID)).not.toEqual(before)
})

test('an order that loses its only driver is a requested one again', () => {
  const order = paidOrder()
  steps(order, 'start', 'give up')
  expect(order.list).toBe('requested')
  expect(events.at(-1)).toBe('ALL-DRIVERS-CANCELLED-ORDER USR1001')
})

describe('a driver who is cancelled', () => {
  const cancel = (order: Order, how: 'cancelSpecificDriver' | 'userCancelSpecificDriverRefundAmount') => {
    const driverID = order.trips[0]?.offer.driverID ?? ''
    ordersHandlers[how]({ ...names(order), driverID, reasonForCancellation: 'Late' }, books, context)
  }

  test.each([
    ['cancelSpecificDriver', 1, 'requested', 1, 0],
    ['cancelSpecificDriver', 2, 'current', 2, 0],
    ['userCancelSpecificDriverRefundAmount', 1, 'cancelled', 1, 1000],
    ['userCancelSpecificDriverRefundAmount', 2, 'current', 1, 500],
  ] as const)('%s of %d: the order is %s with %d trucks, and %d is refunded', (how, trucks, list, left, refund) => {
    const order = paidOrder({ trucks })
    for (let count = 0; count < trucks; count += 1) steps(order, 'accept')
    steps(order, 'start')
    cancel(order, how)
    expect([order.list, order.trucksCount, refunded()]).toEqual([list, left, refund])
  })
})

test.each(['cancelSpecificDriver', 'userCancelSpecificDriverRefundAmount'] as const)(
  '%s is refused once the goods were picked up',
  (cancel) => {
    const order = paidOrder()
    steps(order, 'pick up')
    const driverID = order.trips[0]?.offer.driverID ?? ''
    const asked = { ...names(order), driverID, reasonForCancellation: 'Late' }
    expect(() => ordersHandlers[cancel](asked, books, context)).toThrow('picked up')
    expect([order.list, order.trips.length, refunded()]).toEqual(['current', 1, 0])
  },
)

test('an order of two trucks that loses its only driver is a requested one again, for one truck', () => {
  const order = paidOrder({ trucks: 2 })
  steps(order, 'accept', 'start')
  const { driverID = '' } = order.trips[0]?.offer ?? {}
  const asked = { ...names(order), driverID, reasonForCancellation: 'Late' }
  ordersHandlers.userCancelSpecificDriverRefundAmount(asked, books, context)
  expect([order.list, order.trucksCount, refunded()]).toEqual(['requested', 1, 500])
  expect(events.at(-1)).toBe('ALL-DRIVERS-CANCELLED-ORDER USR1001')
})

test('the position of a driver is known until the delivery or a cancellation', () => {
  const order = paidOrder()
  steps(order, 'accept')
  const { driverID = '' } = order.trips[0]?.offer ?? {}
  const see = () =>
    orderDetailsHandlers.getDriverCurrentLocationForUser({ userID: 'USR1001', driverID }, books, context)
  expect(see()).toMatchObject({ coordinates: [expect.any(Number), expect.any(Number)] })
  steps(order, 'finish')
  expect(see).toThrow('not known')
  Object.assign(order, { list: 'cancelled' })
  expect(see).toThrow('not known')
})

test('a customer is shown the truck of an own order, whomever else its driver drives for', () => {
  const own = paidOrder({ from: 'Al Olaya' })
  const others = paidOrder({ userID: 'USR1003', from: 'As Sulay' })
  steps(own, 'accept')
  steps(others, 'accept')
  const [{ offer, way }, other] = [own.trips[0] as Trip, others.trips[0] as Trip]
  Object.assign(other.offer, { driverID: offer.driverID })
  const see = (userID: string) =>
    orderDetailsHandlers.getDriverCurrentLocationForUser({ userID, driverID: offer.driverID }, books, context)
  const at = ({ points: [point] }: Trip['way']) => ({ coordinates: [point?.longitude, point?.latitude] })
  expect([see('USR1001'), see('USR1003')]).toEqual([at(way), at(other.way)])
})

test('nobody drives for two orders of one customer while there are other drivers', () => {
  const orders = Array.from({ length: 4 }, () => paidOrder())
  for (const order of orders) {
    steps(order, 'accept')
    // Each new order gets the next driver. Four orders of another customer bring the first driver's turn again.
    for (let count = 0; count < 4; count += 1) steps(paidOrder({ userID: 'USR1003' }), 'accept')
  }
  expect(new Set(orders.map(({ trips }) => trips[0]?.offer.driverID)).size).toBe(4)
})

test('a cancelled order is refunded to the company’s credit, less a charge if its driver has set out', () => {
  const order = paidOrder({ userID: 'USR1003', paymentMode: ['credit'] })
  steps(order, 'start')
  ordersHandlers.userCancellationOfOrder({ ...names(order), reasonForCancellation: 'Late' }, books, context)
  expect(creditOf(books, 'USR1003')?.creditsUsed).toBe(100)
  const receipt = ordersHandlers.detailsOfCancelledOrder(names(order), books, context)
  expect(receipt).toMatchObject({ cancellationCharges: 100, refundedAmount: 900 })
})

test('a pick-up time that has ended is refused, one that has begun is not', () => {
  const order = paidOrder()
  const pickupDate = { day: 22, month: 12, year: 2026, startTime: '9:30 AM', endTime: '9:40 AM' }
  const change = (endTime: string) =>
    ordersHandlers.changeOrderPickupDateTime(
      { ...names(order), pickupDate: { ...pickupDate, endTime } },
      books,
      context,
    )
  expect(() => change('9:40 AM')).toThrow('passed')
  expect(change('9:50 AM')).toBeTruthy()
  expect(order.pickupTime.endTime).toBe('9:50 AM')
})

test('a rating is for the named trip, or else for all trips of the driver', () => {
  const order = paidOrder({ trucks: 2 })
  steps(order, 'accept', 'accept', 'finish')
  const [first, second] = order.trips.map(({ offer }) => ({ ...names(order), ...offer }))
  if (!first || !second) throw new Error('two trips are missing')
  const ratingOf = (trip: typeof first) => orderDetailsHandlers.getUserRatingsOnDriver(trip, books, context)
  const { driverID, tripCode } = first
  const rate = (feedback: { driverID: string | number; rating: string | number; tripCode?: string }[]) =>
    orderDetailsHandlers.userCommentsAndRatings({ ...names(order), feedback }, books, context)

  rate([{ driverID, rating: '4', tripCode }])
  expect([ratingOf(first), ratingOf(second)]).toEqual([[{ comment: '', rating: 4 }], []])
  rate([
    { driverID, rating: 2 },
    { driverID: second.driverID, rating: 5 },
  ])
  expect([ratingOf(first), ratingOf(second)]).toMatchObject([[{ rating: 2 }], [{ rating: 5 }]])
})

test('a partner and the customer get the same order, but each their own name and ratings', () => {
  const [partner, customer] = ['USR1002', 'USR1001']
  const order = paidOrder({ userID: partner, customerID: customer })
  steps(order, 'finish')
  const { offer } = order.trips[0] as Trip
  const { orderID } = order
  const feedback = [{ driverID: offer.driverID, rating: 1, comment: 'Rude' }]
  ordersHandlers.addOrderName({ userID: partner, orderID, orderName: 'The difficult one' }, books, context)
  orderDetailsHandlers.userCommentsAndRatings({ userID: partner, orderID, feedback }, books, context)

  const read = (userID: string) => {
    const [completed] = ordersHandlers.completedOrdersOfSpecificUser(
      { userID, page: 1 },
      books,
      context,
    ) as OrderRecord[]
    const all = ordersHandlers.getAllOrdersOfSpecificUser({ userID }, books, context) as OrderRecord[]
    const page = orderDetailsHandlers.specificCompletedOrderOfSpecificUser({ userID, orderID }, books, context)
    expect([all.at(-1), (page as DetailsReply)[0]?.orderDetails?.[0]]).toEqual([completed, completed])
    const ratings = orderDetailsHandlers.getUserRatingsOnDriver({ ...offer, userID }, books, context)
    return { ratings, name: completed?.orderName, record: { ...completed, orderName: undefined } }
  }
  const { record } = read(partner)
  expect(read(partner)).toMatchObject({ name: 'The difficult one', ratings: [{ comment: 'Rude', rating: 1 }] })
  expect(read(customer)).toEqual({ name: undefined, ratings: [], record })
})

test.each([
  [2, '8:00 AM - 3:30 PM'],
  [9, '3:45 PM - 11:00 PM'],
])('a shipment that is picked up in %d hours has the same slot in the list and on its page', (inHours, slot) => {
  const { pickupTime, pickupTimeSlot } = recordOf(paidOrder({ inHours, boxes: [{ size: 'small', quantity: 1 }] }))
  expect([pickupTimeSlot, `${pickupTime.startTime} - ${pickupTime.endTime}`]).toEqual([slot, slot])
})

test('a shared order can be read until it is completed', () => {
  const order = paidOrder()
  const shared = () => orderDetailsHandlers.shareOrderDetails(names(order), books, context) as unknown[]
  steps(order, 'deliver')
  expect(shared()).toMatchObject([
    { orderDetails: { orderID: order.orderID } },
    { offerDetails: [{ status: 'started' }] },
    { deliveryInformation: [{ pickupPoints: [{}], deliveryPoints: [{ deliveryPoint1: { status: 'approved' } }] }] },
  ])
  steps(order, 'finish')
  expect(shared()).toEqual([])
})
