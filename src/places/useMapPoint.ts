import { useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { useRunning } from '#/core/screen'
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

/**
 * A point that is chosen by moving the map under a fixed pin, by the place search, or by the phone's position. Only the
 * latest choice counts, however late the answers to earlier ones arrive.
 */
export function useMapPoint({ chosen, onPlace, onPosition, index = () => 0 }: Options) {
  const map = useRef<MapHandle>(null)
  /** The index of the point that the customer is moving, until the map has come to rest. */
  const dragged = useRef<number>(undefined)
  const shown = useRef<Region>(undefined)
  const choices = useRef(0)
  const lookUps = useRef(0)
  const overtake = useRef(new Map<number, () => void>())
  const [isBusy, track] = useRunning()
  const position = useDevicePosition()

  const moveTo = (place: Position, how?: MapMove) => map.current?.moveTo(place, how)

  /** Whether the customer is moving the map, or a chosen place is still being looked up. */
  const isChoosing = () => dragged.current !== undefined || lookUps.current > 0

  /** Moves the map back, so that the chosen place is under the pin. */
  const backToPlace = (how?: MapMove) => {
    const place = chosen()
    if (place && !isChoosing()) moveTo(positionOf(place.location), how)
  }

  useOnFocus(() => {
    // The customer has left while the map still moved. Once it was covered, it may never come to rest.
    if (dragged.current !== undefined) void begin(dragged.current)
    // A place may have been found meanwhile, and the map may not have followed.
    backToPlace({ animated: false })
  })

  /** Drops the drag or the look-up that still runs for this point. The promise resolves when this choice is replaced. */
  const begin = (at: number) => {
    choices.current += 1
    if (dragged.current === at) dragged.current = undefined
    overtake.current.get(at)?.()
    return new Promise<undefined>((resolve) => overtake.current.set(at, () => resolve(undefined)))
  }

  const lookUp = async (search: Search, lookup: Lookup, at = index()) => {
    lookUps.current += 1
    let isWanted = true
    const replaced = begin(at).finally(() => {
      isWanted = false
    })
    const place = await track(Promise.race([replaced, ifAnswered(search(() => isWanted))]))
    lookUps.current -= 1
    if (!isWanted) return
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
  const takePlace = (place: FoundPlace) => {
    void begin(index())
    onPlace(place, index(), 'From address to get coordinates')
    backToPlace()
  }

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

  /** Makes the screen busy until the map rests, since the place under the pin is not known before. */
  const onDrag = () => {
    const at = index()
    void track(begin(at))
    dragged.current = at
  }

  /** Looks a place up only after a move by the customer. When the screen moves the map, the place is already known. */
  const onRest = (region: Region) => {
    shown.current = region
    const at = dragged.current
    if (at === undefined) return
    const place = at === index() && chosen()
    // After a zoom, the pin still stands on the chosen place.
    if (place && isInMiddle(place, region)) void begin(at)
    else void getSelectedMapCoordsLocation(region, at)
  }

  /** The part of the map that is shown now. */
  const region = () => shown.current

  return {
    /** For the `PinnedMap`. */
    pin: { ref: map, onReady: backToPlace, onDrag, onRest },
    region,
    isBusy,
    track,
    moveTo,
    isChoosing,
    /** Goes up each time the customer starts to choose another place. */
    choiceCount: () => choices.current,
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
