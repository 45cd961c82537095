import { ActualCustomerSheet } from '#/booking/choices/ActualCustomerSheet'
import { GeneralOrderPickUpTime } from '#/booking/choices/GeneralOrderPickUpTime'
import { HelperSheet } from '#/booking/choices/HelperSheet'
import { HelperSwitch } from '#/booking/choices/HelperSwitch'
import { LoadSheet } from '#/booking/choices/LoadSheet'
import { MissingSheet } from '#/booking/choices/MissingSheet'
import { ValueSheet } from '#/booking/choices/ValueSheet'
import { sortHelpersHandler } from '#/booking/choices/workers'
import type { Choices } from '#/booking/HomeScreen/useChoices'
import type { useConfirm } from '#/booking/HomeScreen/useConfirm'
import { localized } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'

type ChoiceSheetsProps = { choices: Choices; confirm: ReturnType<typeof useConfirm>; isCalled: boolean }

/** The sheets in which the form is filled. */
export function ChoiceSheets({ choices, confirm, isCalled }: ChoiceSheetsProps) {
  const openRoute = useOpenRoute()
  const labour = useStore((state) => state.labour)
  const bookingTimings = useStore((state) => state.orderBookingTimings)
  const { form, sheet, closeSheet } = choices
  const { selectedTruckSize, selectedTruckType } = form

  const readHelperTerms = () => {
    closeSheet()
    openRoute('HelperTermsScreen', { screen: 'HomeScreen' })
  }

  return (
    <>
      {selectedTruckType ? (
        <GeneralOrderPickUpTime
          open={sheet === 'time'}
          close={closeSheet}
          dynamicTimeSltos={form.dynamicTimeSltos}
          selectionHandler={choices.selectionHandler}
          bookingTimings={bookingTimings ? localized(bookingTimings) : undefined}
        />
      ) : (
        <MissingSheet open={sheet === 'time'} onClose={closeSheet} text={t('Please_select_truck_type')} />
      )}
      <LoadSheet open={sheet === 'load'} loads={selectedTruckType?.loadTypeArray} form={form} {...choices.loadSteps}>
        <HelperSwitch on={form.isHelper} onPress={choices.onHelperSwitch} />
      </LoadSheet>
      <ValueSheet
        open={sheet === 'value'}
        onClose={closeSheet}
        valueOfGoods={form.valueOfGoods}
        onType={(text) => choices.changeHandler('valueOfGoods', text)}
      />
      <HelperSheet
        open={sheet === 'helper'}
        helpers={
          selectedTruckSize && selectedTruckType ? sortHelpersHandler(labour, selectedTruckSize, selectedTruckType) : []
        }
        selectedHelper={form.selectedHelper}
        isHelperTerms={form.isHelperTerms}
        {...choices.workerSteps}
        onReadTerms={readHelperTerms}
      />
      <ActualCustomerSheet
        open={sheet === 'customer'}
        onClose={confirm.closeActualDetailsModal}
        mobileNumber={form.actualCustomerMobileNumber}
        onType={(text) => choices.changeHandler('actualCustomerMobileNumber', text)}
        error={form.error.has('actualCustomerMobileNumber')}
        onConfirm={confirm.placePartialOrder}
        loading={isCalled}
      />
    </>
  )
}
