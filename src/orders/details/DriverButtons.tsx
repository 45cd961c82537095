import { StyleSheet, View } from 'react-native'
import { useOpenRoute } from '#/core/navigation'
import type { DeliveryProgress } from '#/core/records'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors, radii, touchSize } from '#/ui/theme'

type DriverButtonsProps = {
  driverName: string
  progress: DeliveryProgress | undefined
  text?: string
  /** The title of the page that the button opens. */
  title: string
  /** What the driver is paid. A trip of a package shows no amount, since the package is already paid. */
  amount?: string
}

/** A button that opens what a driver has recorded so far, and beside it what the driver is paid. */
export function DriverButtons({ driverName, progress, text = t('Live_Updates'), title, amount }: DriverButtonsProps) {
  const openRoute = useOpenRoute()
  const openUpdates = () =>
    openRoute('OrderUpdateScreen', {
      name: title,
      pickUp: progress?.pickupPoints ?? null,
      delivery: progress?.deliveryPoints ?? null,
    })
  return (
    <Row gap={12} style={{ flexWrap: 'wrap' }}>
      <View style={styles.part}>
        <FullButton
          outline
          text={text}
          about={driverName}
          onPress={openUpdates}
          style={styles.button}
          textProps={small}
        />
      </View>
      {amount !== undefined && (
        <View style={[styles.part, styles.amount]}>
          <Text font="medium" color={colors.HEADING} align="center">
            {amount}
          </Text>
        </View>
      )}
    </Row>
  )
}

const small = { size: 15, rtl: { size: 16, font: 'bold' } } as const

const styles = StyleSheet.create({
  button: { height: touchSize },
  /** If the amount does not fit beside the button, it moves to the next line. */
  part: { flexGrow: 1 },
  amount: {
    minHeight: touchSize,
    paddingHorizontal: 8,
    justifyContent: 'center',
    borderRadius: radii.control,
    backgroundColor: colors.GREEN_TINT,
  },
})
