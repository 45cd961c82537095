import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, edge } from '#/ui/theme'

type MenuRowProps = {
  picture?: number
  pictureSize?: number
  /** Mirrors the picture in right-to-left languages. */
  turns?: boolean
  label: string
  onPress: () => void
  /** For rows that are options: whether this one is chosen. */
  selected?: boolean
  disabled?: boolean
  /** Shown at the end of the row, such as a chevron or a check mark. */
  end?: ReactNode
}

/** A row of a menu, such as the settings, or of a list of options, such as the languages. */
export function MenuRow({ picture, pictureSize = 20, turns, label, onPress, selected, disabled, end }: MenuRowProps) {
  return (
    <Touchable
      accessibilityRole={selected === undefined ? 'button' : 'radio'}
      aria-checked={selected}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, selected && { backgroundColor: colors.GREEN_TINT }]}
    >
      {picture !== undefined && (
        <View style={[styles.picture, selected && { backgroundColor: colors.WHITE_COLOR }]}>
          <Picture source={picture} width={pictureSize} height={pictureSize} turns={turns} />
        </View>
      )}
      <Text variant="row" style={styles.label}>
        {label}
      </Text>
      {end}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: edge,
    paddingVertical: 8,
    backgroundColor: colors.WHITE_COLOR,
  },
  picture: { ...disc(36), backgroundColor: colors.GREEN_TINT },
  label: { flex: 1 },
})
