import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DeliveryProgress } from '#/core/records'
import { t } from '#/core/translations'
import { progressName } from '#/ui/names'
import { Text } from '#/ui/Text'
import { colors, disc } from '#/ui/theme'

type ExpressOrderStatusProps = {
  /** The driver's pick-up points, if the service has any. */
  pickUp: DeliveryProgress['pickupPoints']
  /** The status of the driver's offer. */
  orderStatus: string | undefined
}

/**
 * Shows how far a driver is: accepted, picked up, delivered. A delivered shipment may lack the record of its pick-up,
 * so each step is checked on its own.
 */
export function ExpressOrderStatus({ pickUp, orderStatus }: ExpressOrderStatusProps) {
  const pickedUp = pickUp?.[0]?.pickupPoint?.status === 'picked up'
  const delivered = orderStatus === 'completed'
  const steps = [
    { label: t('Accepted'), isDone: true },
    { label: t('Pick_up'), isDone: pickedUp },
    { label: t('Delivery'), isDone: delivered, color: '#868686' },
  ]
  return (
    <View accessible role="img" aria-label={progressName(steps)} style={styles.row}>
      {steps.map((step, index) => (
        <Fragment key={step.label}>
          {index > 0 && <View style={[styles.bar, step.isDone && styles.done]} />}
          <Step {...step} isFirst={index === 0} />
        </Fragment>
      ))}
    </View>
  )
}

type StepProps = { label: string; isDone: boolean; color?: string; isFirst: boolean }

const Step = ({ label, isDone, color, isFirst }: StepProps) => (
  <View style={styles.step}>
    <View style={[styles.dot, color && { backgroundColor: color }, isDone && styles.done]}>
      {isFirst && <View style={styles.centre} />}
    </View>
    <View style={styles.label}>
      <Text variant="caption" align="center" numberOfLines={1} color={isFirst ? colors.HEADING : undefined}>
        {label}
      </Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: { width: '95%', alignSelf: 'center', flexDirection: 'row', padding: 24, paddingTop: 16 },
  bar: { flex: 1, height: 3, marginTop: 3.5, backgroundColor: '#CCCCCC' },
  step: { width: 10, alignItems: 'center' },
  dot: { ...disc(10), backgroundColor: '#CCCCCC' },
  done: { backgroundColor: colors.PRIMARY_GREEN },
  centre: { width: 4, height: 4, borderRadius: 2, backgroundColor: colors.WHITE_COLOR },
  label: { position: 'absolute', top: 14, width: 80 },
})
