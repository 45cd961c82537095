import type { LocationEntry } from '#/core/records'
import { useScreenState } from '#/core/screen'
import type { AddressComponent, FoundPlace, PlaceChoice } from '#/places/geocoder'
import { positionOf } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'

/** What a booking carries of its drop points. */
export type DropPoints = {
  dropLoc: LocationEntry[]
  /** The geocoder's components of each. */
  refDropLoc: AddressComponent[][]
  totalListOfCountries: string[]
}

/** The places to which the goods go, `mostStops` at most. The map's pin stands for one of them. */
export function useDropPoints(mostStops: number) {
  const [state, set, now] = useScreenState({
    places: [] as FoundPlace[],
    /** The place that the pin stands for, if any; it may still have to be found. */
    dropIndex: undefined as number | undefined,
    /** Of the newest place: the price of a route goes by these. */
    listOfCountries: [] as string[],
  })
  const backToPlace = () => {
    const place = now().places[now().dropIndex ?? 0]
    if (place) point.moveTo(positionOf(place.location))
  }

  const point = useMapPoint({
    index: () => now().dropIndex ?? 0,
    onUnknown: backToPlace,
    onPlace: (place, index) => {
      const { places, dropIndex = index } = now()
      set({
        places: [...places.slice(0, index), place, ...places.slice(index + 1)],
        dropIndex,
        listOfCountries: place.countries,
      })
    },
  })

  /** The search gives a place, or nothing: then the pin goes back to where it stood. */
  const getSelectedLocation = (choice: PlaceChoice | false) => {
    if (choice) void point.getSelectedLocation(choice)
    else backToPlace()
  }

  /** The pin for the next stop starts just beside the one before. */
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
    getSelectedLocation,
    onAddLocation,
    complete,
  }
}
