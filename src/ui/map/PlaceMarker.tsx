import { StyleSheet, View } from 'react-native'
import { Marker } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { CustomMarkerGreen, dotOfMarker } from '#/ui/map/CustomMarkerGreen'
import { colors } from '#/ui/theme'

type PlaceMarkerProps = {
  coordinate: Position
  label: string
  /** Draws only a dot, for maps that have no room for the label. */
  isDot?: boolean
}

/** A pick-up point or a stop on the map. */
export const PlaceMarker = ({ coordinate, label, isDot = false }: PlaceMarkerProps) => (
  <Marker coordinate={coordinate} anchor={isDot ? middle : dotOfMarker} label={label}>
    {isDot ? <View style={styles.dot} /> : <CustomMarkerGreen label={label} />}
  </Marker>
)

const middle = { x: 0.5, y: 0.5 }

const styles = StyleSheet.create({
  dot: {
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 4,
    borderColor: colors.PRIMARY_GREEN,
    backgroundColor: colors.WHITE_COLOR,
  },
})
