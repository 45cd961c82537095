import { StyleSheet } from 'react-native'
import { LoadSheet } from '#/booking/choices/LoadSheet'
import { contractsApi } from '#/contracts/api'
import { NewCitySheet } from '#/contracts/MonthlyContractMapScreen/NewCitySheet'
import { UseAreaSheet } from '#/contracts/MonthlyContractMapScreen/UseAreaSheet'
import type { ContractSteps } from '#/contracts/MonthlyContractMapScreen/useContractForm'
import { localized } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import type { FoundPlace } from '#/places/geocoder'
import { tenureText } from '#/plans/plan'
import { StartDateSheet } from '#/plans/StartDateSheet'
import { WheelSheet } from '#/plans/WheelSheet'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { colors, radii } from '#/ui/theme'

type ContractSheetsProps = {
  steps: ContractSteps
  /** Called with the address that was chosen in the rental city. */
  updateSelectedLocation: (place: FoundPlace) => void
}

/** How many days are offered for the start, and which numbers of months. */
const startDayCount = 30
const ContractTenureData = [1, 2, 3, 4]

/** The sheets in which the customer makes the choices of the form. */
export function ContractSheets({ steps, updateSelectedLocation }: ContractSheetsProps) {
  const openRoute = useOpenRoute()
  const { form, set, sheet, setSheet, closeSheet, cities } = steps
  const timeGap = useLoad(() => contractsApi.getTimeGapForContracts())

  const openAddress = (index: number) => {
    const cityObject = cities.data?.[index]
    closeSheet()
    if (cityObject) openRoute('MonthlyContractAddressScreen', { cityObject, onGoBack: updateSelectedLocation })
  }

  return (
    <>
      <WheelSheet
        open={sheet === 'city'}
        onClose={closeSheet}
        title={t('Select_Rental_City')}
        rows={cities.data?.map(localized)}
        onRetry={cities.isLoading ? undefined : cities.reload}
        onConfirm={openAddress}
      >
        <Row style={styles.other}>
          <Text style={{ flex: 1 }}>{t('Inform_us')}</Text>
          <TextButton text={t('CLICK_HERE')} onPress={() => setSheet('newCity')} />
        </Row>
      </WheelSheet>
      <NewCitySheet open={sheet === 'newCity'} onClose={closeSheet} />
      <UseAreaSheet
        open={sheet === 'useArea'}
        onClose={closeSheet}
        onConfirm={(finalSelectedWithinCity) => {
          set({ finalSelectedWithinCity })
          closeSheet()
        }}
      />
      <LoadSheet
        open={sheet === 'load'}
        loads={form.selectedTruckType?.loadTypeArray}
        form={form}
        {...steps.loadSteps}
      />
      <StartDateSheet
        open={sheet === 'date'}
        onClose={closeSheet}
        title={t('Contract_Starting_date')}
        daysAway={timeGap.data && (timeGap.data.timeGap ?? 0) + 1}
        count={startDayCount}
        onRetry={timeGap.isLoading ? undefined : timeGap.reload}
        confirmText={t('Next')}
        onConfirm={(selectedContractDate) => {
          set({ selectedContractDate })
          setSheet('tenure')
        }}
      />
      <WheelSheet
        open={sheet === 'tenure'}
        onClose={closeSheet}
        title={t('Contract_Tenure')}
        rows={ContractTenureData.map(tenureText)}
        first={1}
        confirmText={t('Next')}
        onConfirm={(index) => {
          set({ selectedContractTenure: ContractTenureData[index] })
          closeSheet()
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  other: {
    marginTop: 12,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
  },
})
