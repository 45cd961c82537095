import { useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { useOnAppReturn } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { getState } from '#/core/store'
import { type FoundPlace, placeAt, pointOf } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import { geoCodingApiTrackingEvent, type Lookup } from '#/places/userLocation'
import { phone } from '#/platform/phone'
import type { Position, Region } from '#/platform/types'

/** The phone's own position, which an order carries beside the pick-up point. */
export type DevicePlace = { userLocation: Position | null; userCity: string | null; userAddress: string | null }

const nowhere: DevicePlace = { userLocation: null, userCity: null, userAddress: null }

/**
 * The pick-up point of a booking form, under the pin of its map, and the phone's own place. The map opens at the
 * phone's position, or in `city` for a truck that only drives there.
 *
 * An order carries the phone's own place, so the form waits for it. A contract does not, and its look-ups are tracked
 * without the customer's id.
 */
export function usePickupPoint({ city, isOrder = true }: { city?: string; isOrder?: boolean } = {}) {
  const [state, set, now] = useScreenState({
    pickup: null as FoundPlace | null,
    /** What the map shows first. Null while the position of the city or of the phone is being read. */
    firstRegion: (city ? null : defaultRegion) as Region | null,
    device: nowhere,
  })
  const count = (place: FoundPlace, lookup: Lookup) =>
    geoCodingApiTrackingEvent(place.location, isOrder ? getState().profile?.userID : undefined, lookup)

  const point = useMapPoint({
    onPlace: (place, _, lookup) => {
      set({ pickup: place })
      count(place, lookup)
    },
    onUnknown: () => {
      const { pickup } = now()
      if (pickup) point.moveTo(positionOf(pickup.location))
    },
    onPosition: (userLocation) => set({ device: { ...now().device, userLocation } }),
  })
  const { read, closeNotice } = point.position
  const isInSettings = useRef(false)

  const wait = <Result>(task: Promise<Result>) => (isOrder ? point.track(task) : task)

  const openInCity = async (name: string) => {
    const centre = await ifAnswered(pointOf(name))
    if (centre) set({ firstRegion: regionAt(positionOf(centre)) })
  }

  /** Reads the phone's position without a press. Never moves the map away from a point that the customer has chosen. */
  const getUserLocation = async (keepMap = false) => {
    if (city && !now().firstRegion) await openInCity(city)
    const isInCity = !!city && !!now().firstRegion
    const here = await wait(read({ isAsked: false, onRetry: () => getUserLocation(keepMap) }))
    if (!here) {
      if (!keepMap) set({ device: nowhere, firstRegion: now().firstRegion ?? defaultRegion })
      return
    }
    set({ device: { ...now().device, userLocation: here } })
    const isFree = !isInCity && !now().pickup && !point.isChoosing()
    if (isFree || !now().firstRegion) set({ firstRegion: regionAt(here) })
    if (isFree) point.moveTo(here)
    const place = await wait(ifAnswered(placeAt(here.latitude, here.longitude)))
    if (!place) return
    set({ device: { userLocation: here, userCity: place.city || null, userAddress: place.location.address } })
    count(place, 'From coordinates to get user address')
  }

  useOnAppReturn(() => {
    if (phone.os !== 'ios' && !isInSettings.current) return
    isInSettings.current = false
    closeNotice()
    void getUserLocation(true)
  })

  // The customer may have found a place by the search before the map opens.
  const firstRegion = state.pickup ? regionAt(positionOf(state.pickup.location)) : state.firstRegion
  return {
    ...point,
    ...state,
    firstRegion,
    now,
    region: () => point.region() ?? firstRegion ?? defaultRegion,
    getUserLocation,
    onSettings: () => {
      isInSettings.current = true
    },
    /** Empties the form after a placed order, and moves the map back to where it opened. */
    reset: () => {
      const { firstRegion } = now()
      if (city && firstRegion) point.moveTo(firstRegion)
      set({ pickup: null, firstRegion: city ? firstRegion : null })
      void getUserLocation()
    },
  }
}
