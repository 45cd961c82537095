import { useEffect, useEffectEvent } from 'react'
import { config } from '#/core/config'
import type { PacketCity } from '#/core/records'
import { useScreenState } from '#/core/screen'
import type { FoundPlace } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import type { Region } from '#/platform/types'

/** One end of a shipment, under the pin of its map. It begins in the city that was chosen in the list. */
export function useShipmentPoint(city: PacketCity) {
  const [state, set, now] = useScreenState({
    place: null as FoundPlace | null,
    /** Where the map opens, once that is known. */
    firstRegion: null as Region | null,
  })
  const point = useMapPoint({
    onPlace: (place) => set({ place, firstRegion: now().firstRegion ?? regionAt(positionOf(place.location)) }),
    onUnknown: () => {
      const { place, firstRegion } = now()
      if (place) point.moveTo(positionOf(place.location))
      set({ firstRegion: firstRegion ?? defaultRegion })
    },
  })

  const begin = useEffectEvent(() => {
    const description = config.ENVIRONMENT === 'qa' ? city.eng : `${city.eng}, saudi arabia`
    void point.getSelectedLocation({ description })
  })
  useEffect(() => begin(), [])

  return { ...point, ...state }
}
