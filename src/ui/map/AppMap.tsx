import { useEffect, useState } from 'react'
import { useStore } from '#/core/store'
import { Line, MapView } from '#/platform/MapView'
import type { MapViewProps, Position } from '#/platform/types'
import { colors } from '#/ui/theme'

type AppMapProps = Omit<MapViewProps, 'type'> & {
  /** The points of a road, which is drawn on the map. */
  road?: Position[]
}

/** A map that fills its parent. The chosen map type applies to all maps of the app. */
export function AppMap({ road, children, ...map }: AppMapProps) {
  const type = useStore((state) => state.mapType)
  // Draws the map one frame later, so that its screen opens at once. `useDeferredValue` could first draw an outdated
  // region.
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setIsDrawn(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return (
    isDrawn && (
      <MapView {...map} type={type}>
        {children}
        {road && <Line coordinates={road} color={colors.PRIMARY_GREEN} width={3} />}
      </MapView>
    )
  )
}
