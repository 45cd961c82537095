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
  /** The place that the pin has come to stand for. */
  onPlace: (place: FoundPlace, index: number, lookup: Lookup) => void
  /** The geocoder knows no place there, or did not answer: the customer has been told. */
  onUnknown?: () => void
  /** The phone's own position, read because the customer asked for it. */
  onPosition?: (position: Position) => void
  /** Which of several points the pin stands for; a look-up keeps the one it began with. */
  index?: () => number
}

const overtaken = Symbol('overtaken')

/**
 * A point that is chosen by moving the map under a fixed pin, by the place search, or by the phone's position.
 * Whatever the customer did last counts, however late the earlier answers come.
 */
export function useMapPoint({ onPlace, onUnknown, onPosition, index = () => 0 }: Options) {
  const map = useRef<MapHandle>(null)
  /** Which point the customer moves, from his first touch until the map has come to rest. */
  const dragged = useRef<number>(undefined)
  const shown = useRef<Region>(undefined)
  const choices = useRef(0)
  const lookUps = useRef(0)
  const overtake = useRef(new Map<number, () => void>())
  const [isBusy, track] = useRunning()
  const position = useDevicePosition()

  const moveTo = (place: Position) => map.current?.moveTo(place)

  /** Ends the wait for the place that was chosen before; the promise says when this choice is overtaken in turn. */
  const begin = (at: number) => {
    choices.current += 1
    overtake.current.get(at)?.()
    return new Promise<typeof overtaken>((resolve) => overtake.current.set(at, () => resolve(overtaken)))
  }

  const lookUp = async (search: () => Promise<FoundPlace | undefined>, lookup: Lookup, at = index()) => {
    lookUps.current += 1
    const place = await track(Promise.race([begin(at), ifAnswered(search())]))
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
    lookUp(() => placeAt(latitude, longitude), 'From coordinates to get address', at)

  const getSelectedLocation = async (choice: PlaceChoice) => {
    const at = index()
    const place = await lookUp(() => placeOf(choice), 'From address to get coordinates')
    // The pin may have come to stand for another point meanwhile.
    if (place && index() === at) moveTo(positionOf(place.location))
  }

  /** A place that another screen has found. */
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

  /** Until the map rests, nobody knows the place under the pin: what needs it waits. */
  const onDrag = () => {
    dragged.current = index()
    void track(begin(dragged.current))
  }

  /** Only the customer's own moves choose a place: those of the screen follow one that is known. */
  const onRest = (region: Region) => {
    shown.current = region
    const at = dragged.current
    if (at === undefined) return
    dragged.current = undefined
    void getSelectedMapCoordsLocation(region, at)
  }

  /** What the map shows at this moment. */
  const region = () => shown.current

  return {
    map,
    region,
    isBusy,
    track,
    moveTo,
    /** The customer moves the map, or the place that he chose is still being looked up. */
    isChoosing: () => dragged.current !== undefined || lookUps.current > 0,
    /** Changes as soon as the customer begins to choose another place. */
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
