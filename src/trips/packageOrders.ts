import type { OrderRecord } from '#/core/records'
import type { TextKey } from '#/core/translations'
import { isOrder } from '#/orders/lists'
import type { MonthlyTripPackageDetails } from '#/trips/api'

/** The used share of a package in whole percent; more trips than it holds make more than a hundred. */
export const ringPercent = ({
  usedOrders,
  totalOrders,
}: Pick<MonthlyTripPackageDetails, 'usedOrders' | 'totalOrders'>) =>
  totalOrders ? Math.floor((usedOrders * 100) / totalOrders) : 0

/** Whatever is neither under way nor cancelled has been driven. */
export function orderBadge({ status }: Pick<OrderRecord, 'status'>): TextKey {
  if (['placed', 'accepted', 'current'].includes(status)) return 'Current_Trip'
  return status === 'cancelled' ? 'Cancelled_Trip' : 'Completed_Trip'
}

/** A driver has accepted or finished one of the orders. */
export const updateTheTripStatus =
  (orderID: string | undefined, status: string) => (details: MonthlyTripPackageDetails) => ({
    ...details,
    listOfOrders: details.listOfOrders.map((order) => (isOrder(orderID)(order) ? { ...order, status } : order)),
  })
