import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { t } from '#/core/translations'
import { Icon, type IconName } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, fieldHeight, radii } from '#/ui/theme'

type StepperProps = {
  /** Shown small above the number. Empty if a label stands beside the stepper. */
  label?: string
  count: number
  onLess: () => void
  onMore: () => void
  min?: number
  style?: StyleProp<ViewStyle>
}

/** A number with buttons to increase and decrease it. */
export function Stepper({ label = t('QTY'), count, onLess, onMore, min = 1, style }: StepperProps) {
  return (
    <View style={[styles.box, style]}>
      <Step icon="remove" label={nameOf('fewer')} disabled={count <= min} onPress={onLess} />
      <View style={styles.texts}>
        {label !== '' && (
          <Text variant="caption" align="center" numberOfLines={1} maxFontSizeMultiplier={1.1}>
            {label}
          </Text>
        )}
        <Text
          font="medium"
          color={colors.HEADING}
          align="center"
          maxFontSizeMultiplier={1.1}
          accessibilityLiveRegion="polite"
        >
          {count}
        </Text>
      </View>
      <Step icon="add" label={nameOf('more')} onPress={onMore} />
    </View>
  )
}

type StepProps = { icon: IconName; label: string; disabled?: boolean; onPress: () => void }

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
    height: fieldHeight,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  texts: { flex: 1 },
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
