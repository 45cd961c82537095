import { useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { useOnAppReturn } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { getState } from '#/core/store'
import { type FoundPlace, pointOf } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import { geoCodingApiTrackingEvent, getUserLocation } from '#/places/userLocation'
import { phone } from '#/platform/phone'
import type { Position, Region } from '#/platform/types'

/** The phone's own position, which an order carries beside the pick-up point. */
export type DevicePlace = { userLocation: Position | null; userCity: string | null; userAddress: string | null }

/**
 * The pick-up point of a booking form, under the pin of its map, and the phone's own place. The map opens at the
 * phone's position, or in `city` for a truck that only drives there.
 *
 * The form does not wait for the phone's own place: an order gets it if it is known. Look-ups for a contract are tracked
 * without the customer's id.
 */
export function usePickupPoint({ city, isOrder = true }: { city?: string; isOrder?: boolean } = {}) {
  const [state, set, now] = useScreenState({
    pickup: null as FoundPlace | null,
    /** What the map shows first. Null while the middle of the city is being looked up. */
    firstRegion: (city ? null : defaultRegion) as Region | null,
    device: { userLocation: null, userCity: null, userAddress: null } as DevicePlace,
  })
  const trackedID = () => (isOrder ? getState().profile?.userID : undefined)

  const point = useMapPoint({
    chosen: () => now().pickup,
    onPlace: (place, _, lookup) => {
      set({ pickup: place })
      geoCodingApiTrackingEvent(place.location, trackedID(), lookup)
    },
    onPosition: (userLocation) => set({ device: { ...now().device, userLocation } }),
  })
  const isInSettings = useRef(false)

  /** Reads where the phone is. Never moves the map away from a point that the customer has chosen. */
  const findPhone = async () => {
    if (city && !now().firstRegion) {
      const centre = await ifAnswered(pointOf(city))
      set({ firstRegion: centre ? regionAt(positionOf(centre)) : defaultRegion })
    }
    const isInCity = city && now().firstRegion !== defaultRegion
    const place = await getUserLocation(trackedID(), (here) => {
      set({ device: { ...now().device, userLocation: here } })
      if (isInCity || !point.isChosen(null)) return
      set({ firstRegion: regionAt(here) })
      point.moveTo(here)
    })
    if (!place) return
    const device = { userLocation: positionOf(place), userCity: place.city || null, userAddress: place.address }
    set({ device })
  }

  useOnAppReturn(() => {
    if (phone.os !== 'ios' && !isInSettings.current) return
    isInSettings.current = false
    point.position.closeNotice()
    void findPhone()
  })

  // The customer may have found a place by the search before the map opens.
  const firstRegion = state.pickup ? regionAt(positionOf(state.pickup.location)) : state.firstRegion
  return {
    ...point,
    ...state,
    firstRegion,
    now,
    region: () => point.region() ?? firstRegion ?? defaultRegion,
    getUserLocation: findPhone,
    onSettings: () => {
      isInSettings.current = true
    },
    /** Empties the form after a placed order, and moves the map back to where it opened. */
    reset: () => {
      const { firstRegion } = now()
      set({ pickup: null })
      // The page of the placed order covers the map.
      if (firstRegion) point.moveTo(firstRegion, { animated: false })
      void findPhone()
    },
  }
}
