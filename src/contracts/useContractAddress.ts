import { useEffect, useEffectEvent } from 'react'
import { ifAnswered } from '#/core/client'
import type { LocalizedName } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { type FoundPlace, placeOf } from '#/places/geocoder'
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
    onPlace: (place, _, lookup) => {
      set({ place })
      geoCodingApiTrackingEvent(place.location, undefined, lookup)
    },
    onUnknown: () => {
      const { place } = now()
      if (place) point.moveTo(positionOf(place.location))
    },
  })

  const begin = useEffectEvent(async () => {
    const found = await ifAnswered(placeOf({ description: `${city.eng} Saudi Arabia` }))
    const firstRegion = found ? regionAt(positionOf(found.location)) : defaultRegion
    set({ firstRegion })
    // A place that the customer has searched for meanwhile stays chosen.
    if (found && !now().place && !point.isChoosing()) void point.getSelectedMapCoordsLocation(firstRegion)
  })
  useEffect(() => void begin(), [])

  const { place, firstRegion } = state
  return { ...point, place, firstRegion: place ? regionAt(positionOf(place.location)) : firstRegion }
}
