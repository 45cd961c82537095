import { useIsFocused } from '@react-navigation/native'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { PickUpTime } from '#/booking/choices/PickUpTime'
import { useBookingHours } from '#/booking/choices/useBookingHours'
import { BookedRoute } from '#/booking/placement/BookedRoute'
import { InvoiceSheet } from '#/booking/placement/InvoiceSheet'
import { PlacementProgress } from '#/booking/placement/PlacementProgress'
import { OrderFooter } from '#/booking/placement/SubmitOrderScreen/OrderFooter'
import { type CheckoutSheet, useCheckout } from '#/booking/placement/SubmitOrderScreen/useCheckout'
import { useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { truckName } from '#/core/language'
import { useGoBack, useParams } from '#/core/navigation'
import type { PickupTime } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { PositionNotices } from '#/places/PositionNotices'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'

/** Shows the whole booking with its route and its price, takes the payment and places the order. */
export default function SubmitOrderScreen() {
  const { orderDetails, onPickupTime } = useParams('SubmitOrderScreen')
  const [draft, change, now] = useScreenState(orderDetails)
  const goBack = useGoBack()
  const isFocused = useIsFocused()
  const bookingHours = useBookingHours()
  const guest = useGuestSignIn()
  const price = useRoutePrice({ now, change })
  const checkout = useCheckout({ booking: { now, change }, price, openLogin: guest.openLogin })
  const { sheet, setSheet, closeSheet, isPaying, step } = checkout
  /** A sheet that opens after an answer must not cover another tab. */
  const isOpen = (name: CheckoutSheet) => isFocused && sheet === name
  const isBusy = isPaying || checkout.isChecking || !isFocused

  const changePickupTime = (pickupObj: PickupTime) => {
    change({ pickupObj })
    onPickupTime?.(pickupObj)
    closeSheet()
  }

  return (
    <>
      <BookedRoute
        draft={draft}
        road={price.road}
        onTime={draft.orderID || isBusy ? undefined : () => setSheet('time')}
        header={<MainBackButtonHeader title={t('Confirm_Booking')} isCurve isCurveBottom onPress={goBack} />}
        below={<MapType />}
      >
        {step ? (
          <PlacementProgress step={step} />
        ) : (
          <OrderFooter
            draft={draft}
            invoice={price.invoice}
            isRefused={price.isRefused}
            askAgain={price.askAgain}
            isBusy={isBusy}
            onPrice={() => setSheet('price')}
            onConfirm={checkout.onConfirm}
          />
        )}
      </BookedRoute>

      <PickUpTime
        open={isOpen('time')}
        close={closeSheet}
        truck={draft.selectedTruckType}
        bookingHours={bookingHours}
        onConfirm={changePickupTime}
      />
      <InvoiceSheet
        open={isOpen('invoice') || isOpen('price')}
        onClose={closeSheet}
        invoice={price.invoice}
        helper={price.helper}
        truckCount={draft.truckCount}
        truckType={truckName(draft.selectedTruckType)}
        onConfirm={sheet === 'invoice' ? checkout.onInvoiceConfirm : undefined}
      />
      <PaymentSheet open={isOpen('payment')} onClose={closeSheet} {...checkout.paymentSheet} />
      <StcPaySheets open={isOpen('stcPay')} onCancel={closeSheet} {...checkout.stcPaySheets} />
      <LoginInSkip open={guest.isLogin} close={guest.closeLogin} />
      <PositionNotices {...price.position} />
    </>
  )
}
