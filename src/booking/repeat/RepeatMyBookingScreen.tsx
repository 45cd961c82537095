import { useEffect, useMemo } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import { bookingApi } from '#/booking/api'
import { needTrucks } from '#/booking/loaders'
import type { PastBooking } from '#/booking/repeat/order'
import { PastBookingCard } from '#/booking/repeat/PastBookingCard'
import { RepeatSheets } from '#/booking/repeat/RepeatSheets'
import { useRepeatBooking } from '#/booking/repeat/useRepeatBooking'
import { useRepeatPayment } from '#/booking/repeat/useRepeatPayment'
import { isBlocked } from '#/core/rights'
import { useHandlers, useLatest, useLoad, useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedScreen } from '#/home/BlockedScreen'
import { isOrder, orderNames } from '#/orders/lists'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** Lists the customer's past bookings, to book one of them again. Each route with its truck is listed once. */
export default function RepeatMyBookingScreen() {
  const userID = signedInUser()
  const orders = useLoad(() => (userID ? bookingApi.userUniqueOrders({ userID }) : undefined), { of: userID })
  const [truckCounts, setTruckCounts, countsNow] = useScreenState<Record<string, number>>({})
  const repeat = useRepeatBooking()
  const checkout = useRepeatPayment(repeat)
  const latest = useLatest()
  const profile = useProfile()

  const { onCount, onNamed, onSend } = useHandlers({
    onCount: (orderID: string, truckCount: number) => setTruckCounts({ [orderID]: truckCount }),
    onNamed: (orderID: string, orderName: string) => {
      const { data: list } = orders
      // A route is listed with its latest booking, but can have the name of an earlier one: only the service knows it.
      if (!Array.isArray(list) || !list.some(isOrder(orderID))) return void orders.reload()
      orders.change(() => list.map((one) => (isOrder(orderID)(one) ? { ...one, orderName } : one)))
    },
    onSend: async (booking: PastBooking) => {
      const isLatest = latest()
      await needTrucks()
      if (!isLatest() || !getState().trucks) return
      checkout.askForRows()
      repeat.startRepeat(booking, countsNow()[booking.orderID] ?? 1)
    },
  })

  useEffect(() => orderNames.add(onNamed), [onNamed])

  const { data } = orders
  const sections = useMemo(() => {
    if (userID && !data) return undefined
    // For a customer without orders the service sends a text instead of a list.
    return [{ title: '', data: Array.isArray(data) ? data : [] }]
  }, [userID, data])

  if (isBlocked(profile)) return <BlockedScreen title={t('Repeat_My_Bookings')} />
  return (
    <Screen title={t('Repeat_My_Bookings')} scrolls={false}>
      <DayList
        sections={sections}
        isLoading={orders.isLoading}
        onRefresh={userID ? orders.reload : undefined}
        keyOf={({ orderID }) => orderID}
        renderRow={(booking) => (
          <PastBookingCard
            booking={booking}
            truckCount={truckCounts[booking.orderID] ?? 1}
            onCount={onCount}
            onSend={onSend}
          />
        )}
        empty={
          <PageState
            picture={nothing}
            heading={t('You_havent_placed_any_orders_yet')}
            text={t('Book_a_truck_and_your_order_appears_here')}
          />
        }
        style={{ paddingTop: 16, paddingBottom: 80 }}
      />
      <RepeatSheets repeat={repeat} checkout={checkout} />
    </Screen>
  )
}
