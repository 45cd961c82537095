import { StyleSheet, View } from 'react-native'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A pin, mostly with a label. The middle of its dot marks the place. */
export const CustomMarkerGreen = ({ label }: { label?: string }) => (
  <View style={styles.pin}>
    {label && (
      <View style={styles.badge}>
        <Text
          size={10}
          font="medium"
          rtl={{ size: 10 }}
          color={colors.HEADING}
          align="center"
          numberOfLines={2}
          maxFontSizeMultiplier={1}
        >
          {label}
        </Text>
      </View>
    )}
    <View style={styles.stem} />
    <View style={styles.dot} />
  </View>
)

/** Position of the dot's middle in the drawing, from 0 to 1. */
export const dotOfMarker = { x: 0.5, y: 64 / 68 }

const styles = StyleSheet.create({
  pin: { width: 45, alignItems: 'center' },
  badge: {
    width: 45,
    height: 45,
    borderRadius: 23,
    borderWidth: 1,
    borderColor: colors.PRIMARY_GREEN,
    backgroundColor: colors.WHITE_COLOR,
    justifyContent: 'center',
  },
  stem: { width: 2, height: 15, backgroundColor: colors.PRIMARY_GREEN },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.PRIMARY_GREEN },
})
