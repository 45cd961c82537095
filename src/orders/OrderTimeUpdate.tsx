import { PickUpTime } from '#/booking/choices/PickUpTime'
import { useBookingHours } from '#/booking/choices/useBookingHours'
import { getTimeHandler, type TruckTimes, withNotice } from '#/booking/timeSlots'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import type { PickupTime } from '#/core/records'
import { useProfile } from '#/core/store'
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
  /** The list that opened it; a notice is in none. */
  from?: 'requested' | 'current'
  truck: TruckTimes
  /** Of an order that a notice is about. */
  acceptedDrivers?: number
}

/** Moves the pick-up of a placed order to another time. */
export function OrderTimeUpdate({ open, close, orderID, from, truck, acceptedDrivers = 0 }: OrderTimeUpdateProps) {
  const { userID = '' } = useProfile()
  const bookingHours = useBookingHours()
  const openRoute = useOpenRoute()
  const [isClicked, run] = useBusy()
  const times = withNotice(truck)

  /** Also where the change was refused or nobody answered: the order may no longer be what the list shows. */
  const readList = () =>
    void (from === 'current' || acceptedDrivers > 0 ? getCurrentOrders : getRequestedOrders)(showError)

  const submitUpdateTime = (pickupDate: PickupTime) =>
    run(
      async () => {
        const reply = await ordersApi.changeOrderPickupDateTime({ userID, orderID, pickupDate })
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

  /** The first slot, left as it stood, and one that has passed meanwhile mean the earliest there is by now. */
  const pickupTimeHandler = (chosen: PickupTime, isFirst: boolean) => {
    const now = new Date()
    const isOld = isFirst || !dateTimeValidation(chosen, now)
    void submitUpdateTime((isOld && getTimeHandler(now, times)) || chosen)
  }

  return (
    <PickUpTime
      open={open}
      close={close}
      truck={times}
      loading={isClicked}
      isChange={from !== 'requested'}
      bookingHours={from !== 'requested' ? bookingHours : undefined}
      onConfirm={pickupTimeHandler}
    />
  )
}
