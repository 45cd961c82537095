import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { t } from '#/core/translations'
import { Icon, type IconName } from '#/ui/Icon'
import { nameFrom, nameOf } from '#/ui/names'
import { SpokenText } from '#/ui/SpokenText'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, fieldHeight, radii, touchSize } from '#/ui/theme'

type StepperProps = {
  /** What the stepper counts, for screen readers, if the page has several steppers. */
  about?: string
  /** Shows a small "Qty" above the number. */
  hasLabel?: boolean
  count: number
  onLess: () => void
  onMore: () => void
  min?: number
  style?: StyleProp<ViewStyle>
}

/** A number with buttons to increase and decrease it. */
export function Stepper({ about, hasLabel = true, count, onLess, onMore, min = 1, style }: StepperProps) {
  return (
    <View style={[styles.box, style]}>
      <Step icon="remove" label={nameFrom(nameOf('fewer'), about)} disabled={count <= min} onPress={onLess} />
      <View style={styles.texts}>
        {hasLabel && (
          <Text variant="caption" align="center" numberOfLines={1} maxFontSizeMultiplier={1.1}>
            {t('QTY')}
          </Text>
        )}
        <SpokenText isValue font="medium" color={colors.HEADING} align="center" maxFontSizeMultiplier={1.1}>
          {count}
        </SpokenText>
      </View>
      <Step icon="add" label={nameFrom(nameOf('more'), about)} onPress={onMore} />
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
  /** Reaches into the empty edges of the buttons, so that a narrow stepper has room for two digits. */
  texts: { flex: 1, marginHorizontal: -6, pointerEvents: 'none' },
  room: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  disc: { ...disc(34), backgroundColor: colors.GREEN_TINT },
})
