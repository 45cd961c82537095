import { useStore } from '#/core/store'
import { MapView } from '#/platform/MapView'
import type { MapViewProps } from '#/platform/types'

/** A map that fills its parent, of the type that all maps of the app show at the moment. */
export const AppMap = (props: Omit<MapViewProps, 'type'>) => (
  <MapView {...props} type={useStore((state) => state.mapType)} />
)
