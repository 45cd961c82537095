import type { ApiReply } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { type Routes, useFinishAt } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { type TextKey, t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { ordersApi } from '#/orders/api'
import { dropCurrentOrder, dropRequestedOrder } from '#/orders/lists'
import { readAfterCancelling } from '#/orders/loaders'
import { isRefunded } from '#/orders/record'

type Cancelled = Pick<Routes['CancelOrder'], 'subject' | 'driverID' | 'driverCount'> & {
  order: Pick<OrderRecord, 'orderID' | 'tripID' | 'finalPaymentMode'>
}

/** Cancels an order or one of its drivers. Further presses are ignored while a request runs. */
export function useCancelling({ order, subject, driverID, driverCount }: Cancelled) {
  const { orderID } = order
  const [isClicked, run] = useBusy()
  const finishAt = useFinishAt()

  const cancel = (
    send: (order: { orderID: string; userID: string; reasonForCancellation: string }) => Promise<ApiReply<unknown>>,
    { isLast, text }: { isLast: boolean; text: TextKey },
  ) =>
    run(async (isWanted) => {
      const reply = await send({ orderID, userID: customerID(), reasonForCancellation: subject.eng })
      if (!reply.success) return showError(reply.error)
      if (isLast) {
        dropRequestedOrder(orderID)
        dropCurrentOrder(orderID)
      }
      readAfterCancelling()
      if (isWanted()) finishAt('MyOrderScreen')
      DropDownHolder.alert('success', '', t(text))
    }, onLost)

  const isLast = driverCount <= 1
  return {
    isClicked,
    /** `send` is only given for a shipment, which is cancelled by another call. */
    cancelOrderHandler: (send: Parameters<typeof cancel>[0] = ordersApi.userCancellationOfOrder) =>
      cancel(send, { isLast: true, text: 'Your_order_cancelled_successfully' }),
    cancelDriverAndRefund: () =>
      cancel((order) => ordersApi.userCancelSpecificDriverRefundAmount({ driverID, ...order }), {
        isLast,
        text: isRefunded(order) ? 'Driver_is_cancelled_and_refunded_successfully' : 'Driver_is_cancelled_successfully',
      }),
    cancelDriver: () =>
      cancel((order) => ordersApi.cancelSpecificDriver({ driverID, ...order }), {
        isLast,
        text: 'Driver_is_cancelled_successfully',
      }),
  }
}

/** The cancellation may have worked although its answer was lost, so the lists are read again. */
function onLost() {
  showServerIssue()
  readAfterCancelling()
}
