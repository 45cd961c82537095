import { useEffect, useState } from 'react'
import { useStore } from '#/core/store'
import { MapView } from '#/platform/MapView'
import type { MapViewProps } from '#/platform/types'

/** A map that fills its parent. The chosen map type applies to all maps of the app. */
export function AppMap(props: Omit<MapViewProps, 'type'>) {
  const type = useStore((state) => state.mapType)
  // Draws the map one frame later, so that its screen opens at once. `useDeferredValue` could first draw an outdated
  // region.
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setIsDrawn(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return isDrawn && <MapView {...props} type={type} />
}
