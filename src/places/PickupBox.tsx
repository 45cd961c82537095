import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { fieldName, nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'
import { Wave } from '#/ui/Wave'

type PickupBoxProps = {
  pickup: LocationEntry | undefined
  /** The title of the box, and its text while no place is chosen. */
  label?: string
  prompt?: string
  /** Marks the box when the form was sent without a place. */
  error?: boolean
  /** Opens the screen that finds a place. */
  onPress: () => void
  /** Buttons at the end of the box, once a place is chosen. */
  children?: ReactNode
}

/** Shows the chosen pick-up point, or asks for one. */
export const PickupBox = ({
  pickup,
  label = t('Pickup_Location'),
  prompt = t('Select_Pickup_Location'),
  error = false,
  onPress,
  children,
}: PickupBoxProps) => (
  <View style={[styles.box, error && styles.marked]}>
    <Touchable
      accessibilityLabel={fieldName(pickup ? nameFrom(label, pickup.city, pickup.address) : prompt, {
        value: pickup?.city,
        error,
      })}
      onPress={onPress}
      style={styles.place}
    >
      {pickup ? <View style={styles.ring} /> : <Wave size={36} />}
      {pickup ? (
        <View style={styles.texts}>
          <Text font="medium" color={colors.HEADING} numberOfLines={1}>
            {pickup.city}
          </Text>
          <Text variant="secondary" numberOfLines={1}>
            {pickup.address}
          </Text>
        </View>
      ) : (
        <Text color={colors.SECONDARY} maxFontSizeMultiplier={1.1} style={styles.texts}>
          {prompt}
        </Text>
      )}
    </Touchable>
    {pickup && children}
  </View>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingEnd: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
  /** The margin makes room for the border, so that nothing on the screen moves. */
  marked: { margin: -1, borderWidth: 1, borderColor: colors.ERROR },
  place: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, paddingStart: edge },
  ring: { width: 14, height: 14, borderRadius: 7, borderWidth: 4, borderColor: colors.PRIMARY_GREEN },
  texts: { flex: 1, gap: 2 },
})
