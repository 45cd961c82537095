import { useEffect, useEffectEvent } from 'react'
import { config } from '#/core/config'
import type { PacketCity } from '#/core/records'
import { useScreenState } from '#/core/screen'
import type { FoundPlace } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import type { Region } from '#/platform/types'

/** Where boxes are picked up or delivered, under the pin of a map. It starts in the city chosen from the list. */
export function useShipmentPoint(city: PacketCity) {
  const [state, set, now] = useScreenState({
    place: null as FoundPlace | null,
    /** What the map shows first; null while the city is being looked up. */
    firstRegion: null as Region | null,
  })
  const point = useMapPoint({
    chosen: () => now().place,
    onPlace: (place) => set({ place, firstRegion: now().firstRegion ?? regionAt(positionOf(place.location)) }),
  })

  const begin = useEffectEvent(async () => {
    const description = config.ENVIRONMENT === 'qa' ? city.eng : `${city.eng}, saudi arabia`
    await point.getSelectedLocation({ description })
    set({ firstRegion: now().firstRegion ?? defaultRegion })
  })
  useEffect(() => void begin(), [])

  return { ...point, ...state }
}
