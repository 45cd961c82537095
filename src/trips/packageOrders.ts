import type { OrderRecord } from '#/core/records'
import type { TextKey } from '#/core/translations'
import type { MonthlyTripPackageDetails } from '#/trips/api'

/** How much of a package is used, in whole percent. It can be more than 100. */
export const ringPercent = ({
  usedOrders = 0,
  totalOrders,
}: Pick<MonthlyTripPackageDetails, 'usedOrders' | 'totalOrders'>) =>
  totalOrders ? Math.floor((usedOrders * 100) / totalOrders) : 0

/** An order that is neither under way nor cancelled has been completed. */
export function orderBadge({ status }: Pick<OrderRecord, 'status'>): TextKey {
  if (['placed', 'accepted', 'current'].includes(status)) return 'Current_Trip'
  return status === 'cancelled' ? 'Cancelled_Trip' : 'Completed_Trip'
}
