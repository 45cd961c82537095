import { ActualCustomerSheet } from '#/booking/choices/ActualCustomerSheet'
import { HelperSheet } from '#/booking/choices/HelperSheet'
import { HelperSwitch } from '#/booking/choices/HelperSwitch'
import { LoadSheet } from '#/booking/choices/LoadSheet'
import { PickUpTime } from '#/booking/choices/PickUpTime'
import { useBookingHours } from '#/booking/choices/useBookingHours'
import { ValueSheet } from '#/booking/choices/ValueSheet'
import { helpersForTruck } from '#/booking/choices/workers'
import type { RepeatBooking, RepeatSheet } from '#/booking/repeat/useRepeatBooking'
import type { useRepeatPayment } from '#/booking/repeat/useRepeatPayment'
import { useOpenRoute } from '#/core/navigation'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { colors } from '#/ui/theme'

type RepeatSheetsProps = { repeat: RepeatBooking; checkout: ReturnType<typeof useRepeatPayment> }

/** The sheets that lead from a past booking to a new order. */
export function RepeatSheets({ repeat, checkout }: RepeatSheetsProps) {
  const openRoute = useOpenRoute()
  const labour = useStore((state) => state.labour)
  const bookingHours = useBookingHours()
  const { state, sheet, truckType, customerSteps } = repeat
  const { reqOrder } = state
  // Stays open while the terms of the workers or the page for a new card cover it, so that it is there on the way back.
  const isOpen = (name: RepeatSheet) => sheet === name

  return (
    <>
      <ActualCustomerSheet
        open={isOpen('customer')}
        onClose={customerSteps.onClose}
        mobileNumber={state.actualCustomerMobileNumber}
        onType={(text) => repeat.changeHandler('actualCustomerMobileNumber', text)}
        error={state.error.has('actualCustomerMobileNumber')}
        onConfirm={customerSteps.onConfirm}
      >
        <TextField
          kind="name"
          label={t('Customer_name')}
          placeholder={t('Customer_name')}
          value={state.actualCustomerName ?? ''}
          onChangeText={customerSteps.onName}
        />
        <TextField
          kind="email"
          label={t('Customer_Email')}
          placeholder={t('Customer_Email')}
          value={state.actualCustomerEmail ?? ''}
          onChangeText={customerSteps.onEmail}
          onSubmitEditing={customerSteps.onConfirm}
          error={state.isEmailWrong}
        />
      </ActualCustomerSheet>
      <ValueSheet
        open={isOpen('value')}
        onClose={checkout.cancelPlacingOrder}
        onDone={() => repeat.setSheet('load')}
        valueOfGoods={state.valueOfGoods}
        onType={(text) => repeat.changeHandler('valueOfGoods', text)}
      />
      <LoadSheet
        open={isOpen('load')}
        loads={truckType?.loadTypeArray ?? []}
        form={state}
        {...repeat.loadSteps}
        onClose={checkout.cancelPlacingOrder}
      >
        <HelperSwitch on={state.isHelper} onPress={repeat.onHelperSwitch} />
      </LoadSheet>
      <HelperSheet
        open={isOpen('helper')}
        helpers={reqOrder ? helpersForTruck(labour, reqOrder.truckSize, reqOrder.truckType) : []}
        selectedHelper={state.selectedHelper}
        isHelperTerms={state.isHelperTerms}
        {...repeat.workerSteps}
        onReadTerms={() => openRoute('HelperTermsScreen', { screen: 'RepeatMyBookingScreen' })}
      />
      <PickUpTime
        open={isOpen('time')}
        close={checkout.cancelPlacingOrder}
        truck={truckType ?? {}}
        bookingHours={bookingHours}
        loading={repeat.isSubmitted}
        onConfirm={(pickup) => void repeat.confirmPickupTime(pickup, checkout.payment.choice.isWallet)}
      />
      <PaymentSheet
        open={isOpen('payment')}
        addCardSign={
          <Text variant="row" color={colors.PRIMARY_GREEN}>
            {'+\u2003'}
          </Text>
        }
        {...checkout.paymentSheet}
      />
      <StcPaySheets open={isOpen('stcPay')} {...checkout.stcPaySheets} />
    </>
  )
}
