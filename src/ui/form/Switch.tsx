import { StyleSheet, View } from 'react-native'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type SwitchProps = {
  /** For screen readers. */
  label: string
  on: boolean
  onPress: () => void
  disabled?: boolean
}

export function Switch({ label, on, onPress, disabled = false }: SwitchProps) {
  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={on}
      disabled={disabled}
      onPress={onPress}
      style={[styles.room, disabled && { opacity: 0.5 }]}
    >
      <View style={[styles.track, on && styles.on]}>
        <View style={styles.knob} />
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  room: { minWidth: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  track: {
    width: 40,
    height: 23,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 3.5,
    borderRadius: 12,
    backgroundColor: '#7E7E7E',
  },
  on: { justifyContent: 'flex-end', backgroundColor: colors.PRIMARY_GREEN },
  knob: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.WHITE_COLOR },
})
