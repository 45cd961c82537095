import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { dropNotice } from '#/notifications/notices'
import { ordersApi } from '#/orders/api'
import { dropRequestedOrder } from '#/orders/lists'
import { readAfterCancelling } from '#/orders/loaders'

type ShortOrder = Pick<OrderRecord, 'orderID' | 'acceptedDriversCount' | 'acceptedDriver'>

/** When an order has last left its list. The next one then moves under the finger, and a second tap must not cancel it. */
let leftAt = Number.NEGATIVE_INFINITY
const pauseMs = 1000

/** Cancels the trucks of an order that have no driver, and the whole order if no truck has one. */
export async function cancelDrivers({ orderID, acceptedDriversCount, acceptedDriver }: ShortOrder) {
  if (performance.now() - leftAt < pauseMs) return false
  const reply = await ifAnswered(ordersApi.changeOfRequiredDriversByUser({ userID: customerID(), orderID }))
  if (reply?.success) {
    dropNotice(reply.success.notificationID)
    dropRequestedOrder(orderID)
    leftAt = performance.now()
  }
  // The order may have changed whatever the answer was, so the lists are read again.
  readAfterCancelling()
  if (!reply) showServerIssue()
  else if (!reply.success) showError(reply.error)
  else {
    const hasDrivers = Number(acceptedDriversCount ?? acceptedDriver) > 0
    DropDownHolder.alert(
      'success',
      '',
      t(hasDrivers ? 'Driver_is_cancelled_successfully' : 'You_have_cancelled_the_order'),
    )
  }
  return !!reply?.success
}
