import { StyleSheet, View } from 'react-native'
import { loadTitle } from '#/booking/choices/loads'
import { TruckSizeField } from '#/booking/choices/TruckSizeField'
import { TruckTypeField } from '#/booking/choices/TruckTypeField'
import { areaText } from '#/contracts/MonthlyContractMapScreen/contractForm'
import type { ContractSteps } from '#/contracts/MonthlyContractMapScreen/useContractForm'
import { dateText } from '#/core/days'
import { listed } from '#/core/language'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { planTrucks, tenureText } from '#/plans/plan'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Stepper } from '#/ui/form/Stepper'
import { Icon } from '#/ui/Icon'
import { Row } from '#/ui/Row'
import { pressable } from '#/ui/reachable'
import { colors } from '#/ui/theme'

type ContractFieldsProps = {
  steps: ContractSteps
  /** Whether the place under the pin is still being looked up. */
  isCalled: boolean
  /** The space between the fields. It is smaller on a low screen, to keep room for the pin. */
  gap: number
}

/** The form below the map. It cannot be changed while its price is being loaded. */
export function ContractFields({ steps, isCalled, gap }: ContractFieldsProps) {
  const trucks = useStore((state) => state.trucks)
  const { form, isMissing, loading, setSheet } = steps
  const { finalSelectedWithinCity, selectedTruckSize, selectedLoad, selectedContractDate, selectedContractTenure } =
    form
  return (
    <Card style={{ gap, padding: gap + 4 }}>
      <View {...pressable(!loading)} style={{ gap }}>
        <ChoiceField
          label={t('Where_will_be_truck_used')}
          value={finalSelectedWithinCity === null ? undefined : areaText(finalSelectedWithinCity)}
          error={isMissing('useArea')}
          onPress={() => setSheet('useArea')}
        />
        <Row>
          <TruckSizeField
            trucks={planTrucks(trucks, 'allowedMonthlyContracts')}
            selected={selectedTruckSize}
            onSelect={steps.onSelectTruckSize}
            error={isMissing('truckSize')}
          />
          <TruckTypeField
            isSizeChosen={!!selectedTruckSize}
            truckTypes={form.truckTypes}
            selected={form.selectedTruckType}
            onSelect={steps.onSelectTruckType}
            error={isMissing('truckType')}
          />
        </Row>
        <Row>
          <View style={styles.half}>
            <ChoiceField
              label={t('Load_Type').trim()}
              value={form.otherLoadType || (selectedLoad ? loadTitle(selectedLoad) : undefined)}
              error={isMissing('load')}
              onPress={() => setSheet('load')}
            />
          </View>
          <View style={styles.half}>
            <Stepper count={form.truckCount} onLess={steps.decTruckCount} onMore={steps.incTruckCount} />
          </View>
        </Row>
        <ChoiceField
          label={t('Select_Start_date_Tenure')}
          value={
            selectedContractDate && selectedContractTenure
              ? listed(dateText(selectedContractDate, 'D MMM YYYY'), tenureText(selectedContractTenure))
              : undefined
          }
          error={isMissing('dates')}
          start={<Icon name="event" size={20} color={colors.PRIMARY_GREEN} />}
          onPress={() => setSheet('date')}
        />
      </View>
      <FullButton text={t('confirm')} loading={loading || isCalled} onPress={steps.openPayment} />
    </Card>
  )
}

const styles = StyleSheet.create({
  half: { flex: 1 },
})
