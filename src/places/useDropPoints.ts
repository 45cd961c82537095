import type { LocationEntry } from '#/core/records'
import { useScreenState } from '#/core/screen'
import type { AddressComponent, FoundPlace } from '#/places/geocoder'
import { positionOf } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'

/** The drop points as a booking carries them. */
export type DropPoints = {
  dropLoc: LocationEntry[]
  /** The geocoder's address components of each drop point. */
  refDropLoc: AddressComponent[][]
  totalListOfCountries: string[]
}

/** The drop points of a route, at most `mostStops`. The pin on the map stands for one of them at a time. */
export function useDropPoints(mostStops: number) {
  const [state, set, now] = useScreenState({
    places: [] as FoundPlace[],
    /** Which drop point the pin stands for. The index after the last one is a new stop without a place yet. */
    dropIndex: undefined as number | undefined,
    /** The countries of the drop point that was set last. The price of the route depends on them. */
    listOfCountries: [] as string[],
  })
  const point = useMapPoint({
    index: () => now().dropIndex ?? 0,
    chosen: () => now().places[now().dropIndex ?? 0],
    onPlace: (place, index) => {
      const { places, dropIndex = index } = now()
      set({
        places: [...places.slice(0, index), place, ...places.slice(index + 1)],
        dropIndex,
        listOfCountries: place.countries,
      })
    },
  })

  /** Starts the next stop just beside the last one. */
  const onAddLocation = () => {
    const last = now().places.at(-1)
    set({ dropIndex: now().places.length })
    if (!last) return
    const { latitude, longitude } = positionOf(last.location)
    point.moveTo({ latitude: latitude + 0.0002, longitude: longitude + 0.0002 })
  }

  const complete = <Draft extends { listOfCountries?: string[] }>(draft: Draft): Draft & DropPoints => {
    const { places, listOfCountries } = now()
    return {
      ...draft,
      dropLoc: places.map(({ location }) => location),
      refDropLoc: places.map(({ components }) => components),
      totalListOfCountries: [...(draft.listOfCountries ?? []), ...listOfCountries],
    }
  }

  return {
    ...point,
    ...state,
    canAdd: state.places.length < mostStops,
    activate: (dropIndex: number) => set({ dropIndex }),
    onAddLocation,
    complete,
  }
}
