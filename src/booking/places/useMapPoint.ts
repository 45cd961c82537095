import { useRef } from 'react'
import { type FoundPlace, type PlaceChoice, placeAt, placeOf } from '#/booking/places/geocoder'
import { useDevicePosition } from '#/booking/places/useDevicePosition'
import type { Lookup } from '#/booking/places/userLocation'
import { useLatest, useRunning } from '#/core/screen'
import type { MapHandle, Position, Region } from '#/platform/types'

type Options = {
  /** The place that the pin has come to stand for. */
  onPlace: (place: FoundPlace, index: number, lookup: Lookup) => void
  /** The geocoder knows no place there, or did not answer. */
  onUnknown?: () => void
  /** The phone's own position, read because the customer asked for it. */
  onPosition?: (position: Position) => void
  /** Which of several points the pin stands for; a look-up keeps the one it began with. */
  index?: () => number
}

export const positionOf = ({ location }: FoundPlace): Position => ({
  latitude: location.lat,
  longitude: location.long,
})

/**
 * A point that is chosen by moving the map under a fixed pin, by the place search, or by the phone's position.
 * Whatever the customer did last counts, however late the earlier answers come.
 */
export function useMapPoint({ onPlace, onUnknown, onPosition, index = () => 0 }: Options) {
  const map = useRef<MapHandle>(null)
  const isDragged = useRef(false)
  const shown = useRef<Region>(undefined)
  const choices = useRef(0)
  const lookUps = useRef(0)
  const latest = useLatest()
  const [isBusy, track] = useRunning()
  const position = useDevicePosition()

  const moveTo = (place: Position) => map.current?.moveTo(place)

  const begin = (at: number) => {
    choices.current += 1
    return latest(at)
  }

  const lookUp = async (search: () => Promise<FoundPlace | undefined>, lookup: Lookup) => {
    const at = index()
    const isLatest = begin(at)
    lookUps.current += 1
    const place = await track(search()).catch(() => undefined)
    lookUps.current -= 1
    if (!isLatest()) return undefined
    if (place) onPlace(place, at, lookup)
    else onUnknown?.()
    return place
  }

  const getSelectedMapCoordsLocation = ({ latitude, longitude }: Position) =>
    lookUp(() => placeAt(latitude, longitude), 'From coordinates to get address')

  const getSelectedLocation = async (choice: PlaceChoice) => {
    const at = index()
    const place = await lookUp(() => placeOf(choice), 'From address to get coordinates')
    // The pin may have come to stand for another point meanwhile.
    if (place && index() === at) moveTo(positionOf(place))
  }

  const backToUserLoc = async () => {
    const at = index()
    const isLatest = begin(at)
    const here = await track(position.read({ isAsked: true, onRetry: backToUserLoc }))
    if (!here) return
    onPosition?.(here)
    if (!isLatest() || index() !== at) return
    moveTo(here)
    await getSelectedMapCoordsLocation(here)
  }

  const onDrag = () => {
    isDragged.current = true
    begin(index())
  }

  /** Only the customer's own moves choose a place: those of the screen follow one that is known. */
  const onRest = (region: Region) => {
    shown.current = region
    if (!isDragged.current) return
    isDragged.current = false
    void getSelectedMapCoordsLocation(region)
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
    isChoosing: () => isDragged.current || lookUps.current > 0,
    /** Changes as soon as the customer begins to choose another place. */
    choiceCount: () => choices.current,
    onDrag,
    onRest,
    getSelectedLocation,
    backToUserLoc,
    position,
  }
}
