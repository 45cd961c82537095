import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon, type IconName } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type StepperProps = {
  count: number
  onLess: () => void
  onMore: () => void
  /** The least that can be chosen, and the most. */
  min?: number
  max?: number
  style?: StyleProp<ViewStyle>
}

/** How many, one step at a time. */
export function Stepper({ count, onLess, onMore, min = 1, max = Number.POSITIVE_INFINITY, style }: StepperProps) {
  return (
    <View style={[styles.box, style]}>
      <Step icon="remove" label={nameOf('fewer')} disabled={count <= min} onPress={onLess} />
      <Text size={16} font="medium" color={colors.HEADING} align="center" accessibilityLiveRegion="polite">
        {count}
      </Text>
      <Step icon="add" label={nameOf('more')} disabled={count >= max} onPress={onMore} />
    </View>
  )
}

type StepProps = { icon: IconName; label: string; disabled: boolean; onPress: () => void }

const Step = ({ icon, label, disabled, onPress }: StepProps) => (
  <Touchable accessibilityLabel={label} disabled={disabled} onPress={onPress} style={styles.room}>
    <View style={[styles.disc, disabled && { backgroundColor: '#F0F1F0' }]}>
      <Icon name={icon} size={18} color={disabled ? colors.SECONDARY : colors.PRIMARY_GREEN} />
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  room: { width: 46, height: 46, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 34,
    height: 34,
    borderRadius: 17,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.GREEN_TINT,
  },
})
