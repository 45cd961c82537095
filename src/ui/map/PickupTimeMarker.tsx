import { StyleSheet, View } from 'react-native'
import { Marker } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

type PickupTimeMarkerProps = {
  coordinate: Position
  date: string
  time: string
  /** Draws the label below the place, so that it does not cover a route that leads upwards. */
  isBelow?: boolean
  onPress?: () => void
}

/** Marks the pick-up point with its date and time. */
export const PickupTimeMarker = ({ coordinate, date, time, isBelow = false, onPress }: PickupTimeMarkerProps) => (
  <Marker
    isOnTop
    coordinate={coordinate}
    anchor={{ x: 0.5, y: isBelow ? 1 - dot : dot }}
    label={`${date} ${time}`}
    onPress={onPress}
  >
    <View style={{ alignItems: 'center', flexDirection: isBelow ? 'column-reverse' : 'column' }}>
      <View style={styles.label}>
        <Text size={10} color={colors.DEFAULT_FONT_COLOR}>
          {date}
        </Text>
        <Text size={12} font="medium" color={colors.HEADING} ltr>
          {time}
        </Text>
      </View>
      <View style={styles.stem} />
      <View style={styles.dot} />
    </View>
  </Marker>
)

/** Vertical position of the dot's middle in the drawing, from 0 to 1. */
const dot = 66 / 73

const styles = StyleSheet.create({
  label: {
    height: 44,
    paddingHorizontal: 12,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
    alignItems: 'center',
    justifyContent: 'center',
  },
  stem: { width: 2, height: 15, backgroundColor: colors.PRIMARY_GREEN },
  dot: { width: 14, height: 14, borderRadius: 7, backgroundColor: colors.PRIMARY_GREEN },
})
