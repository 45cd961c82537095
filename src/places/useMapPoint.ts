import { useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { useLatest, useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { type FoundPlace, type PlaceChoice, placeAt, placeOf } from '#/places/geocoder'
import { positionOf } from '#/places/points'
import { useDevicePosition } from '#/places/useDevicePosition'
import type { Lookup } from '#/places/userLocation'
import { currentPosition } from '#/platform/position'
import type { MapHandle, MapMove, Position, Region } from '#/platform/types'

type Options = {
  /** The place that is chosen for the point, if there is one. */
  chosen: () => FoundPlace | null | undefined
  /** Called with the place that was found for the point. */
  onPlace: (place: FoundPlace, index: number, lookup: Lookup) => void
  /** Called with the phone's position when the customer has asked for it. */
  onPosition?: (position: Position) => void
  /** Which of several points the pin stands for. A look-up keeps the index that it started with. */
  index?: () => number
}

/** Finds no place if it gives null, after the customer was told why, or undefined. */
type Search = (isWanted: () => boolean) => Promise<FoundPlace | null | undefined>

/** A point that is chosen by moving the map under a fixed pin, by the place search, or by the phone's position. */
export function useMapPoint({ chosen, onPlace, onPosition, index = () => 0 }: Options) {
  const map = useRef<MapHandle>(null)
  const shown = useRef<Region>(undefined)
  const [state, set, now] = useScreenState({
    /** The index of the point that the customer is moving, until the map has come to rest. */
    dragged: undefined as number | undefined,
    /** The indexes of the points whose places are being looked up. */
    lookedUp: [] as number[],
  })
  const latest = useLatest()
  const position = useDevicePosition()

  const moveTo = (place: Position, how?: MapMove) => map.current?.moveTo(place, how)

  const isBusy = ({ dragged, lookedUp }: typeof state) => dragged !== undefined || lookedUp.length > 0
  const othersThan = (at: number) => now().lookedUp.filter((index) => index !== at)

  /** Moves the map back, so that the chosen place is under the pin. */
  const backToPlace = (how?: MapMove) => {
    const place = chosen()
    if (place && !isBusy(now())) moveTo(positionOf(place.location), how)
  }

  useOnFocus(() => {
    // A map that was covered while it moved may never come to rest, and may not have followed a place that was found.
    set({ dragged: undefined })
    backToPlace({ animated: false })
  })

  /** Only the latest choice for a point counts, however late the answers to earlier ones arrive. */
  const lookUp = async (search: Search, lookup: Lookup, at = index()) => {
    const isWanted = latest(at)
    set({ dragged: undefined, lookedUp: [...othersThan(at), at] })
    const place = await ifAnswered(search(isWanted))
    if (!isWanted()) return
    set({ lookedUp: othersThan(at) })
    if (place) onPlace(place, at, lookup)
    else if (place === undefined) DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))
    // A place that the customer has searched for can be found while the page of the search still covers the map.
    backToPlace(lookup === 'From address to get coordinates' ? { animated: false } : undefined)
  }

  const getSelectedMapCoordsLocation = ({ latitude, longitude }: Position, at?: number) =>
    lookUp((isWanted) => placeAt(latitude, longitude, isWanted), 'From coordinates to get address', at)

  const getSelectedLocation = (choice: PlaceChoice) =>
    lookUp((isWanted) => placeOf(choice, isWanted), 'From address to get coordinates')

  /** Takes a place that another screen has found. */
  const takePlace = (place: FoundPlace) => lookUp(async () => place, 'From address to get coordinates')

  const backToUserLoc = () => {
    const at = index()
    const findMe: Search = async (isWanted) => {
      const here = await position.read(currentPosition(), { isWanted, onRetry: backToUserLoc })
      if (!here || !isWanted()) return null
      onPosition?.(here)
      if (index() === at) moveTo(here)
      return placeAt(here.latitude, here.longitude, isWanted)
    }
    return lookUp(findMe, 'From coordinates to get address')
  }

  /** Drops the look-up that still runs for this point. */
  const onDrag = () => {
    latest(index())
    set({ dragged: index(), lookedUp: othersThan(index()) })
  }

  /** Looks a place up only after a move by the customer. When the screen moves the map, the place is already known. */
  const onRest = (region: Region) => {
    shown.current = region
    const { dragged } = now()
    if (dragged === undefined) return
    const place = dragged === index() && chosen()
    // After a zoom, the pin still stands on the chosen place.
    if (place && isInMiddle(place, region)) set({ dragged: undefined })
    else void getSelectedMapCoordsLocation(region, dragged)
  }

  return {
    /** For the `PinnedMap`. */
    pin: { ref: map, onReady: backToPlace, onDrag, onRest },
    /** The part of the map that is shown now. */
    region: () => shown.current,
    isBusy: isBusy(state),
    /** Whether this place is still chosen, and the customer is not choosing another one. */
    isChosen: (place: FoundPlace | null) => chosen() === place && !isBusy(now()),
    moveTo,
    getSelectedLocation,
    getSelectedMapCoordsLocation,
    takePlace,
    backToUserLoc,
    position,
  }
}

/** To about a pixel of the map. */
const isInMiddle = ({ location: { lat, long } }: FoundPlace, region: Region) =>
  Math.abs(region.latitude - lat) < region.latitudeDelta / 500 &&
  Math.abs(region.longitude - long) < region.longitudeDelta / 500
