import { ActualCustomerSheet } from '#/booking/choices/ActualCustomerSheet'
import { GeneralOrderPickUpTime } from '#/booking/choices/GeneralOrderPickUpTime'
import { MissingSheet } from '#/booking/choices/MissingSheet'
import { useBookingHours } from '#/booking/choices/useBookingHours'
import type { Choices } from '#/booking/choices/useChoices'
import type { useConfirm } from '#/booking/choices/useConfirm'
import { ValueSheet } from '#/booking/choices/ValueSheet'
import { t } from '#/core/translations'

type BookingSheetsProps = { choices: Choices; confirm: ReturnType<typeof useConfirm> }

/** The sheets for the pick-up time, for the value of the goods, and for the customer for whom a partner books. */
export function BookingSheets({ choices, confirm }: BookingSheetsProps) {
  const bookingHours = useBookingHours()
  const { form, sheet, closeSheet } = choices
  return (
    <>
      {form.selectedTruckType ? (
        <GeneralOrderPickUpTime
          open={sheet === 'time'}
          close={closeSheet}
          dynamicTimeSltos={form.dynamicTimeSltos}
          selectSlot={choices.selectSlot}
          bookingHours={bookingHours}
        />
      ) : (
        <MissingSheet open={sheet === 'time'} onClose={closeSheet} text={t('Please_select_truck_type')} />
      )}
      <ValueSheet
        open={sheet === 'value'}
        onClose={closeSheet}
        valueOfGoods={form.valueOfGoods}
        onType={(text) => choices.changeHandler('valueOfGoods', text)}
      />
      <ActualCustomerSheet
        open={sheet === 'customer'}
        onClose={confirm.closeActualDetailsModal}
        mobileNumber={form.actualCustomerMobileNumber}
        onType={(text) => choices.changeHandler('actualCustomerMobileNumber', text)}
        error={form.error.has('actualCustomerMobileNumber')}
        onConfirm={confirm.placePartialOrder}
        loading={confirm.isCalled}
      />
    </>
  )
}
