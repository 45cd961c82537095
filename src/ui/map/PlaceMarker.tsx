import { Marker } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { CustomMarkerGreen, dotOfMarker } from '#/ui/map/CustomMarkerGreen'

/** A pick-up point or a stop on the map. */
export const PlaceMarker = ({ coordinate, label }: { coordinate: Position; label: string }) => (
  <Marker coordinate={coordinate} anchor={dotOfMarker} label={label}>
    <CustomMarkerGreen label={label} />
  </Marker>
)
