import type { OrderRecord } from '#/core/records'
import type { orderDetailsApi } from '#/orders/api'

/** The numbers that the drivers call at each point of an order. An empty field holds null. */
export type Numbers = { pickupLocation: string | null; [stop: `deliveryLocation${number}`]: string | null }

const stopKeys = ({ targetLocation }: Pick<OrderRecord, 'targetLocation'>) =>
  targetLocation.map((_, index) => `deliveryLocation${index + 1}` as const)

export const numberKeys = (order: Pick<OrderRecord, 'targetLocation'>): (keyof Numbers & string)[] => [
  'pickupLocation',
  ...stopKeys(order),
]

export function numbersOf({ pickupLocation, targetLocation }: OrderRecord): Numbers {
  const stops = targetLocation.map(({ mobileNumber }, index) => [`deliveryLocation${index + 1}`, mobileNumber || null])
  return { pickupLocation: pickupLocation[0]?.mobileNumber || null, ...Object.fromEntries(stops) }
}

export const hasBlankNumber = (order: Pick<OrderRecord, 'targetLocation'>, numbers: Numbers) =>
  numberKeys(order).some((key) => !numbers[key])

/** The numbers as they are sent. An empty field gets the customer's own number. */
export function numbersBody(
  order: Pick<OrderRecord, 'orderID' | 'targetLocation'>,
  numbers: Numbers,
  { userID, mobileNumber = '' }: { userID: string; mobileNumber?: string },
) {
  const stops = stopKeys(order).map((key) => [key, numbers[key] || mobileNumber])
  return {
    orderID: order.orderID,
    userID,
    mobileNumber: { pickupLocation: numbers.pickupLocation || mobileNumber, ...Object.fromEntries(stops) },
  }
}

/** Sends the numbers to the drivers of an order. */
export type SaveNumbers = (
  body: ReturnType<typeof numbersBody>,
) => ReturnType<typeof orderDetailsApi.addMobileNumbersInOrders>
