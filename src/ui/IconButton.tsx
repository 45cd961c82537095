import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon, type IconName } from '#/ui/Icon'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, shadows, touchSize } from '#/ui/theme'

type IconButtonProps = {
  icon: IconName
  /** For screen readers. */
  label: string
  onPress: () => void
  size?: number
  color?: string
  disabled?: boolean
  /** With a white background and a shadow, for buttons over a map. */
  raised?: boolean
  style?: StyleProp<ViewStyle>
}

export function IconButton({ icon, label, onPress, size, color, disabled, raised, style }: IconButtonProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      onPress={onPress}
      disabled={disabled}
      style={[styles.button, raised && styles.raised, style]}
    >
      <Icon name={icon} size={size} color={disabled ? colors.MUTED_COLOR : color} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: touchSize,
    height: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touchSize / 2,
  },
  raised: { borderRadius: radii.control, backgroundColor: colors.WHITE_COLOR, boxShadow: shadows.raised },
})
