import { useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useRunning } from '#/core/screen'
import { t } from '#/core/translations'
import { type FoundPlace, type PlaceChoice, placeAt, placeOf } from '#/places/geocoder'
import { positionOf } from '#/places/points'
import { useDevicePosition } from '#/places/useDevicePosition'
import type { Lookup } from '#/places/userLocation'
import type { MapHandle, Position, Region } from '#/platform/types'

type Options = {
  /** Called with the place that was found for the point. */
  onPlace: (place: FoundPlace, index: number, lookup: Lookup) => void
  /** Called when the geocoder finds nothing or does not answer, after an error message was shown. */
  onUnknown?: () => void
  /** Called with the phone's position when the customer has asked for it. */
  onPosition?: (position: Position) => void
  /** Which of several points the pin stands for. A look-up keeps the index that it started with. */
  index?: () => number
}

type Search = (isWanted: () => boolean) => Promise<FoundPlace | undefined>

const overtaken = Symbol('overtaken')

/**
 * A point that is chosen by moving the map under a fixed pin, by the place search, or by the phone's position. Only the
 * latest choice counts, however late the answers to earlier ones arrive.
 */
export function useMapPoint({ onPlace, onUnknown, onPosition, index = () => 0 }: Options) {
  const map = useRef<MapHandle>(null)
  /** The index of the point that the customer is moving, until the map has come to rest. */
  const dragged = useRef<number>(undefined)
  const shown = useRef<Region>(undefined)
  const choices = useRef(0)
  const lookUps = useRef(0)
  const overtake = useRef(new Map<number, () => void>())
  const [isBusy, track] = useRunning()
  const position = useDevicePosition()

  const moveTo = (place: Position) => map.current?.moveTo(place)

  /** Drops the look-up that still runs for this point. The promise resolves when this choice is replaced in turn. */
  const begin = (at: number) => {
    choices.current += 1
    overtake.current.get(at)?.()
    return new Promise<typeof overtaken>((resolve) => overtake.current.set(at, () => resolve(overtaken)))
  }

  const lookUp = async (search: Search, lookup: Lookup, at = index()) => {
    lookUps.current += 1
    let isWanted = true
    const replaced = begin(at).finally(() => {
      isWanted = false
    })
    const place = await track(Promise.race([replaced, ifAnswered(search(() => isWanted))]))
    lookUps.current -= 1
    if (place === overtaken) return undefined
    if (place) onPlace(place, at, lookup)
    else {
      DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))
      onUnknown?.()
    }
    return place
  }

  const getSelectedMapCoordsLocation = ({ latitude, longitude }: Position, at?: number) =>
    lookUp((isWanted) => placeAt(latitude, longitude, isWanted), 'From coordinates to get address', at)

  const getSelectedLocation = async (choice: PlaceChoice) => {
    const at = index()
    const place = await lookUp((isWanted) => placeOf(choice, isWanted), 'From address to get coordinates')
    // The pin may stand for another point by now.
    if (place && index() === at) moveTo(positionOf(place.location))
  }

  /** Takes a place that another screen has found. */
  const takePlace = (place: FoundPlace) => {
    void begin(index())
    onPlace(place, index(), 'From address to get coordinates')
    moveTo(positionOf(place.location))
  }

  const backToUserLoc = async () => {
    const at = index()
    const reading = position.read({ isAsked: true, onRetry: backToUserLoc }).then((here) => {
      if (here) onPosition?.(here)
      return here
    })
    const here = await track(Promise.race([begin(at), reading]))
    if (!here || here === overtaken || index() !== at) return
    moveTo(here)
    await getSelectedMapCoordsLocation(here)
  }

  /** Makes the screen busy until the map rests, since the place under the pin is not known before. */
  const onDrag = () => {
    dragged.current = index()
    void track(begin(dragged.current))
  }

  /** Looks a place up only after a move by the customer. When the screen moves the map, the place is already known. */
  const onRest = (region: Region) => {
    shown.current = region
    const at = dragged.current
    if (at === undefined) return
    dragged.current = undefined
    void getSelectedMapCoordsLocation(region, at)
  }

  /** The part of the map that is shown now. */
  const region = () => shown.current

  return {
    map,
    region,
    isBusy,
    track,
    moveTo,
    /** Whether the customer is moving the map, or a chosen place is still being looked up. */
    isChoosing: () => dragged.current !== undefined || lookUps.current > 0,
    /** Goes up each time the customer starts to choose another place. */
    choiceCount: () => choices.current,
    onDrag,
    onRest,
    getSelectedLocation,
    getSelectedMapCoordsLocation,
    takePlace,
    backToUserLoc,
    position,
  }
}
