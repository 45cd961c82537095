import { useEffect, useEffectEvent } from 'react'
import { ifAnswered } from '#/core/client'
import { useAfterInterruption, useScreenState } from '#/core/screen'
import { type FoundPlace, pointOf } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import type { Lookup } from '#/places/userLocation'
import type { Region } from '#/platform/types'

type Options = {
  /** Whether the first place is the address in the middle of the city. Otherwise it is the city itself. */
  startsInStreet?: boolean
  onPlace?: (place: FoundPlace, lookup: Lookup) => void
}

/** A place in a city, under the pin of a map that opens there. The map service looks the city up by this name. */
export function useCityPoint(city: string, { startsInStreet = false, onPlace }: Options = {}) {
  const [{ place, middle }, set, now] = useScreenState({
    place: null as FoundPlace | null,
    /** What the map shows as long as there is no place. Null while the city is being looked up. */
    middle: null as Region | null,
  })
  const point = useMapPoint({
    chosen: () => now().place,
    onPlace: (place, _, lookup) => {
      set({ place })
      onPlace?.(place, lookup)
    },
  })

  const startInStreet = async () => {
    const centre = await ifAnswered(pointOf(city))
    if (!centre) return
    const middle = regionAt(positionOf(centre))
    set({ middle })
    // A place that the customer has searched for meanwhile stays chosen.
    if (point.isChosen(null)) void point.getSelectedMapCoordsLocation(middle)
  }

  const begin = useEffectEvent(async () => {
    await (startsInStreet ? startInStreet() : point.getSelectedLocation({ description: city }))
    set({ middle: now().middle ?? defaultRegion })
  })
  useEffect(() => void begin(), [])
  useAfterInterruption(() => {
    if (point.isChosen(null)) void begin()
  })

  return { ...point, place, firstRegion: place ? regionAt(positionOf(place.location)) : middle }
}
