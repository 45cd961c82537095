import { useEffect, useEffectEvent } from 'react'
import { ifAnswered } from '#/core/client'
import type { LocalizedName } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { type FoundPlace, pointOf } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import { geoCodingApiTrackingEvent } from '#/places/userLocation'
import type { Region } from '#/platform/types'

/** The address of a contract, under the pin of its map. The map opens in the middle of the rental city. */
export function useContractAddress(city: LocalizedName) {
  const [state, set, now] = useScreenState({
    place: null as FoundPlace | null,
    /** What the map shows first; null while the city is being looked up. */
    firstRegion: null as Region | null,
  })
  const point = useMapPoint({
    chosen: () => now().place,
    onPlace: (place, _, lookup) => {
      set({ place })
      geoCodingApiTrackingEvent(place.location, undefined, lookup)
    },
  })

  const begin = useEffectEvent(async () => {
    const centre = await ifAnswered(pointOf(`${city.eng} Saudi Arabia`))
    const firstRegion = centre ? regionAt(positionOf(centre)) : defaultRegion
    set({ firstRegion })
    // A place that the customer has searched for meanwhile stays chosen.
    if (centre && !now().place && !point.isChoosing()) void point.getSelectedMapCoordsLocation(firstRegion)
  })
  useEffect(() => void begin(), [])

  const { place, firstRegion } = state
  return { ...point, place, firstRegion: place ? regionAt(positionOf(place.location)) : firstRegion }
}
