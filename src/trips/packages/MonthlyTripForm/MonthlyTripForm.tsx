import { View } from 'react-native'
import { LoadSheet } from '#/booking/choices/LoadSheet'
import { loadTitle } from '#/booking/choices/loads'
import { localized, truckName } from '#/core/language'
import { isBlocked } from '#/core/rights'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedScreen } from '#/home/BlockedScreen'
import { planDay, planTrucks } from '#/plans/plan'
import { StartDateSheet } from '#/plans/StartDateSheet'
import { TruckSizeSheet, TruckTypeSheet } from '#/trips/packages/MonthlyTripForm/TruckSheets'
import { usePackageForm } from '#/trips/packages/MonthlyTripForm/usePackageForm'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Notice } from '#/ui/Notice'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

/** The form for a new package of trips. Its button asks for the price and opens the payment. */
export default function MonthlyTripForm() {
  const trucks = useStore((state) => state.trucks)
  const { form, set, sheet, closeSheet, openSheet, ...steps } = usePackageForm()
  const { selectedCity, selectedTruckSize, selectedTruckType, selectedLoad, selectedTripDate } = form
  const profile = useProfile()

  if (isBlocked(profile)) return <BlockedScreen title={t('Request_Trip_Package')} />
  return (
    <Screen
      title={t('Request_Trip_Package')}
      isForm
      footer={<FullButton text={t('DONE')} loading={steps.loading} onPress={steps.openPayment} />}
    >
      <ChoiceField
        label={t('Select_City')}
        value={selectedCity ? localized(selectedCity).toUpperCase() : undefined}
        onPress={steps.openCities}
      />
      <Row gap={12}>
        <View style={{ flex: 1 }}>
          <ChoiceField
            label={t('Truck_Size')}
            value={selectedTruckSize ? truckName(selectedTruckSize) : undefined}
            onPress={() => openSheet('size')}
          />
        </View>
        <View style={{ flex: 1 }}>
          <ChoiceField
            label={t('Truck_Type')}
            value={selectedTruckType ? truckName(selectedTruckType) : undefined}
            onPress={() => openSheet('type')}
          />
        </View>
      </Row>
      <TextField
        kind="number"
        label={t('Trips_per_month')}
        placeholder={t('Trips_per_month')}
        value={form.tripsPerMonth ?? ''}
        onChangeText={steps.setTripsPerMonth}
      />
      <ChoiceField
        label={t('Load_Type').trim()}
        value={form.otherLoadType || (selectedLoad ? loadTitle(selectedLoad) : undefined)}
        onPress={() => openSheet('load')}
      />
      <ChoiceField
        label={t(selectedTripDate ? 'Starting_Date' : 'Trip_Starting_Date')}
        value={selectedTripDate ? planDay(selectedTripDate) : undefined}
        onPress={() => openSheet('date')}
      />
      <Notice text={`${t('Note')} : ${t('Loading_and_Unloading_will_be_with_in_the_city')}`} />

      <TruckSizeSheet
        open={sheet === 'size'}
        onClose={closeSheet}
        trucks={planTrucks(trucks, 'allowedMonthlyTrips')}
        selected={selectedTruckSize}
        onSelect={steps.onSelectSize}
      />
      <TruckTypeSheet
        open={sheet === 'type'}
        onClose={closeSheet}
        size={selectedTruckSize}
        selected={selectedTruckType}
        onSelect={steps.onSelectType}
      />
      <LoadSheet
        open={sheet === 'load'}
        onClose={() => steps.closeLoadModal()}
        loads={selectedTruckType?.loadTypeArray}
        form={{ ...form, insuranceMsg: null }}
        onSelect={steps.onSelectLoad}
        onType={steps.onTypeLoad}
        onDone={() => steps.closeLoadModal(true)}
        loading={false}
      />
      <StartDateSheet
        open={sheet === 'date'}
        onClose={closeSheet}
        title={t('Trip_Starting_Date')}
        daysAway={1}
        count={7}
        first={1}
        onConfirm={(selectedTripDate) => {
          set({ selectedTripDate })
          closeSheet()
        }}
      />
    </Screen>
  )
}
