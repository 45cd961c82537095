import { PickUpTime } from '#/booking/choices/PickUpTime'
import { useBookingHours } from '#/booking/choices/useBookingHours'
import { earliestPickup, type TruckTimes, withTimeToAccept } from '#/booking/timeSlots'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import type { PickupTime } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { dropNotice } from '#/notifications/notices'
import { ordersApi } from '#/orders/api'
import { getCurrentOrders, getRequestedOrders } from '#/orders/loaders'
import { dateTimeValidation } from '#/orders/pickup'

type OrderTimeUpdateProps = {
  open: boolean
  close: () => void
  orderID: string
  /** The list that shows the order. Undefined if the sheet was opened from a notification. */
  from?: 'requested' | 'current'
  truck: TruckTimes
  /** How many drivers have accepted. Given if the sheet was opened from a notification. */
  acceptedDrivers?: number
}

/** Changes the pick-up time of a placed order. */
export function OrderTimeUpdate({ open, close, orderID, from, truck, acceptedDrivers = 0 }: OrderTimeUpdateProps) {
  const bookingHours = useBookingHours()
  const openRoute = useOpenRoute()
  const [isClicked, run] = useBusy()
  const times = withTimeToAccept(truck)

  /** Loads the list again after every attempt. After a failed one the order may still have changed. */
  const readList = () => void (from === 'current' || acceptedDrivers > 0 ? getCurrentOrders : getRequestedOrders)()

  const submitUpdateTime = (pickupDate: PickupTime) =>
    run(
      async () => {
        const reply = await ordersApi.changeOrderPickupDateTime({ userID: customerID(), orderID, pickupDate })
        close()
        readList()
        if (!reply.success) return showError(reply.error)
        const { success } = reply
        if (typeof success !== 'string') dropNotice(success.notificationID)
        DropDownHolder.alert('success', '', typeof success === 'string' ? success : t('Details_Updated_successfully'))
        if (!from) openRoute('MyOrderScreen')
      },
      () => {
        showServerIssue()
        readList()
      },
    )

  /** Sends the earliest possible time if the first slot was left selected, or if the chosen one has just passed. */
  const changePickupTime = (chosen: PickupTime, isFirst: boolean) => {
    const now = new Date()
    const isOld = isFirst || !dateTimeValidation(chosen, now)
    void submitUpdateTime((isOld && earliestPickup(now, times)) || chosen)
  }

  return (
    <PickUpTime
      open={open}
      close={close}
      truck={times}
      loading={isClicked}
      isChange={from !== 'requested'}
      bookingHours={from !== 'requested' ? bookingHours : undefined}
      onConfirm={changePickupTime}
    />
  )
}
