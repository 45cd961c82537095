import { useEffect, useState } from 'react'
import { useStore } from '#/core/store'
import { MapView } from '#/platform/MapView'
import type { MapViewProps } from '#/platform/types'

/** A map that fills its parent, of the type that all maps of the app show at the moment. */
export function AppMap(props: Omit<MapViewProps, 'type'>) {
  const type = useStore((state) => state.mapType)
  // Its screen opens at the press; the map, which takes longer, follows in the next frame. A deferred value would draw
  // it with the region of the moment before, although the phone has found itself meanwhile.
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setIsDrawn(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return isDrawn && <MapView {...props} type={type} />
}
