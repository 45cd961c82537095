import { DropDownHolder, showError } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { getState } from '#/core/store'
import { t } from '#/core/translations'
import { dropNotice } from '#/notifications/notices'
import { ordersApi } from '#/orders/api'
import { dropRequestedOrder, isOrder } from '#/orders/lists'
import { getCancelledOrders, getCurrentOrders } from '#/orders/loaders'

type ShortOrder = Pick<OrderRecord, 'orderID' | 'acceptedDriversCount' | 'acceptedDriver'>

/**
 * Gives up the trucks that have no driver, and with them an order that has none at all. A driver may have accepted a
 * moment ago: then he comes and is paid, so the current orders are asked before anyone says that all is cancelled.
 */
export async function cancelDrivers({ orderID, acceptedDriversCount, acceptedDriver }: ShortOrder) {
  const reply = await ordersApi.changeOfRequiredDriversByUser({ userID: customerID(), orderID })
  if (!reply.success) {
    showError(reply.error)
    return false
  }
  dropNotice(reply.success.notificationID)
  dropRequestedOrder(orderID)
  await getCurrentOrders(showError)
  const hasDrivers =
    Number(acceptedDriversCount ?? acceptedDriver) > 0 || getState().orders.currentOrders?.some(isOrder(orderID))
  if (!hasDrivers && getState().orders.cancelledOrders) void getCancelledOrders(showError)
  const text = t(hasDrivers ? 'Driver_is_cancelled_successfully' : 'You_have_cancelled_the_order')
  DropDownHolder.alert('success', '', text)
  return true
}
