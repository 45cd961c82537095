import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, touchSize } from '#/ui/theme'

type RadioProps = {
  label: string
  selected: boolean
  onPress: () => void
  disabled?: boolean
  /** Replaces the visible label. */
  children?: ReactNode
  /** Shown at the end of the row, outside the pressable part. */
  end?: ReactNode
}

/** A row with a radio button. */
export function Radio({ label, selected, onPress, disabled = false, children, end }: RadioProps) {
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="radio"
        accessibilityLabel={label}
        aria-checked={selected}
        disabled={disabled}
        onPress={onPress}
        style={[styles.option, disabled && { opacity: 0.5 }]}
      >
        <View style={[styles.ring, selected && { borderColor: colors.PRIMARY_GREEN }]}>
          {selected && <View style={styles.dot} />}
        </View>
        {children ?? (
          <Text variant="row" font={selected ? 'medium' : 'regular'} style={styles.label}>
            {label}
          </Text>
        )}
      </Touchable>
      {end}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  option: { flex: 1, minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 12 },
  ring: { ...disc(20), borderWidth: 2, borderColor: colors.SECONDARY, backgroundColor: colors.WHITE_COLOR },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.PRIMARY_GREEN },
  label: { flex: 1 },
})
