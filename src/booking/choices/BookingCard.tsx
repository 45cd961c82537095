import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { BookingForm } from '#/booking/choices/bookingForm'
import { loadTitle } from '#/booking/choices/loads'
import { TruckSizeField } from '#/booking/choices/TruckSizeField'
import { TruckTypeField } from '#/booking/choices/TruckTypeField'
import type { Choices } from '#/booking/choices/useChoices'
import { displayTime } from '#/booking/timeSlots'
import { localized, truckName } from '#/core/language'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { trackStep } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Stepper } from '#/ui/form/Stepper'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { colors, radii, shadows } from '#/ui/theme'

type BookingCardProps = {
  form: BookingForm
  steps: Choices['cardSteps']
  hasPickup: boolean
  isCalled: boolean
  onConfirm: () => void
  /** The truck and the load belong to a package, so they are shown but cannot be changed. */
  isFixed?: boolean
}

/** The booking form below the map. */
export const BookingCard = memo(function BookingCard({
  form,
  steps,
  hasPickup,
  isCalled,
  onConfirm,
  isFixed = false,
}: BookingCardProps) {
  const trucks = useStore((state) => state.trucks)
  const { selectedTruckSize, selectedTruckType, selectedLoad, pickupObj, error } = form
  return (
    <View style={styles.card}>
      <Row>
        {isFixed ? (
          <>
            <Given
              label={t('Truck_Size')}
              value={selectedTruckSize && localized(selectedTruckSize)}
              logo={selectedTruckSize?.imagePaths.logo}
            />
            <Given
              label={t('Truck_Type')}
              value={selectedTruckType && truckName(selectedTruckType)}
              logo={selectedTruckType?.imagePaths.logo}
            />
          </>
        ) : (
          <>
            <TruckSizeField
              trucks={trucks}
              selected={selectedTruckSize}
              onSelect={steps.onSelectTruckSize}
              onOpen={() => !selectedTruckSize && trackStep('Truck Size')}
              error={error.has('selectedTruckSize')}
            />
            <TruckTypeField
              isSizeChosen={!!selectedTruckSize}
              truckTypes={form.truckTypes}
              selected={selectedTruckType}
              onSelect={steps.onSelectTruckType}
              onOpen={() => !selectedTruckType && trackStep('Truck Type')}
              error={error.has('selectedTruckType')}
            />
          </>
        )}
      </Row>
      <Row>
        <View style={styles.half}>
          <ChoiceField
            label={t('insurance')}
            value={form.valueOfGoods ?? undefined}
            hasArrow={false}
            onPress={() => steps.setSheet('value')}
          />
        </View>
        <View style={styles.half}>
          <Stepper count={form.truckCount} onLess={steps.decTruckCount} onMore={steps.incTruckCount} />
        </View>
      </Row>
      <Row>
        <View style={styles.time}>
          <ChoiceField
            label={t('Pickup_Time')}
            value={pickupObj ? displayTime(pickupObj) : undefined}
            onPress={steps.onTime}
            error={error.has('pickupObj')}
            start={<Icon name="schedule" size={20} color={colors.PRIMARY_GREEN} />}
            style={styles.tight}
          />
        </View>
        <View style={styles.load}>
          <ChoiceField
            label={t('Load_Type').trim()}
            value={form.otherLoadType || (selectedLoad ? loadTitle(selectedLoad) : undefined)}
            onPress={isFixed ? undefined : () => steps.setSheet('load')}
            hasArrow={!isFixed}
            error={error.has('selectedLoad')}
            style={[styles.tight, isFixed && styles.given]}
          />
        </View>
      </Row>
      <FullButton text={t(hasPickup ? 'Confirm_Pickup' : 'Pickup_Location')} loading={isCalled} onPress={onConfirm} />
    </View>
  )
})

const Given = ({ label, value, logo }: { label: string; value: string | null; logo?: string }) => (
  <View style={styles.half}>
    <ChoiceField
      label={label}
      value={value ?? undefined}
      hasArrow={false}
      start={<Picture source={logo} width={40} height={20} turns />}
      style={[styles.tight, styles.given]}
    />
  </View>
)

const styles = StyleSheet.create({
  card: {
    gap: 8,
    padding: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
  half: { flex: 1 },
  time: { flex: 1.2 },
  load: { flex: 0.8 },
  tight: { paddingHorizontal: 8, gap: 4 },
  given: { borderColor: colors.DEFAULT_BG_COLOR, backgroundColor: colors.DEFAULT_BG_COLOR },
})
