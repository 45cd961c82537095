import type { OrderRecord } from '#/core/records'
import type { orderDetailsApi } from '#/orders/api'

type NumbersBody = Parameters<typeof orderDetailsApi.addMobileNumbersInOrders>[0]

/** The numbers that the drivers call at each point of an order. An empty field holds null. */
export type Numbers = { [Point in keyof NumbersBody['mobileNumber']]: string | null }

type Stops = Pick<OrderRecord, 'targetLocation'>

const stopKeys = ({ targetLocation = [] }: Stops) =>
  targetLocation.map((_, index) => `deliveryLocation${index + 1}` as const)

export const numberKeys = (order: Stops) => ['pickupLocation' as const, ...stopKeys(order)]

export function numbersOf({ pickupLocation = [], ...order }: OrderRecord): Numbers {
  const numbers: Numbers = { pickupLocation: pickupLocation[0]?.mobileNumber || null }
  for (const [index, key] of stopKeys(order).entries()) numbers[key] = order.targetLocation[index]?.mobileNumber || null
  return numbers
}

/** The order with these numbers at its points. */
export const withNumbers = (order: OrderRecord, numbers: NumbersBody['mobileNumber']): OrderRecord => ({
  ...order,
  pickupLocation: order.pickupLocation?.map((point) => ({ ...point, mobileNumber: numbers.pickupLocation })),
  targetLocation: order.targetLocation?.map((point, index) => ({
    ...point,
    mobileNumber: numbers[`deliveryLocation${index + 1}`],
  })),
})

export const hasBlankNumber = (order: Stops, numbers: Partial<Numbers>) =>
  numberKeys(order).some((key) => !numbers[key])

/** The numbers as they are sent. An empty field gets the customer's own number. */
export function numbersBody(
  order: Pick<OrderRecord, 'orderID' | 'targetLocation'>,
  numbers: Numbers,
  { userID, mobileNumber = '' }: { userID: string; mobileNumber?: string },
): NumbersBody {
  const filled: NumbersBody['mobileNumber'] = { pickupLocation: numbers.pickupLocation || mobileNumber }
  for (const key of stopKeys(order)) filled[key] = numbers[key] || mobileNumber
  return { orderID: order.orderID, userID, mobileNumber: filled }
}

/** Sends the numbers to the drivers of an order. */
export type SaveNumbers = (body: NumbersBody) => ReturnType<typeof orderDetailsApi.addMobileNumbersInOrders>
