import { useEffect, useEffectEvent, useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { getState } from '#/core/store'
import { t } from '#/core/translations'
import { type FoundPlace, placeAt, placeOf } from '#/places/geocoder'
import { defaultRegion, positionOf, regionAt } from '#/places/points'
import { useMapPoint } from '#/places/useMapPoint'
import { geoCodingApiTrackingEvent, type Lookup } from '#/places/userLocation'
import { onAppState } from '#/platform/app'
import { phone } from '#/platform/phone'
import type { Position, Region } from '#/platform/types'

/** Where the phone is: the order carries it beside the pick-up point. */
export type DevicePlace = { userLocation: Position | null; userCity: string | null; userAddress: string | null }

const nowhere: DevicePlace = { userLocation: null, userCity: null, userAddress: null }

/**
 * The pick-up point of a booking form, under the pin of its map, and the phone's own place beside it. The map opens
 * where the phone is, or in the city in which alone the truck drives. What is looked up is counted as the customer's,
 * or as nobody's.
 */
export function usePickupPoint({ city, isCounted = true }: { city?: string; isCounted?: boolean } = {}) {
  const [state, set, now] = useScreenState({
    pickup: null as FoundPlace | null,
    /** Where the map opens; null until the phone's position is known again after a placed order. */
    firstRegion: (city ? null : defaultRegion) as Region | null,
    device: nowhere,
  })
  const count = (place: FoundPlace, lookup: Lookup) =>
    geoCodingApiTrackingEvent(place.location, isCounted ? getState().profile?.userID : undefined, lookup)

  const point = useMapPoint({
    onPlace: (place, _, lookup) => {
      set({ pickup: place })
      count(place, lookup)
    },
    onUnknown: () => {
      DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))
      const { pickup } = now()
      if (pickup) point.moveTo(positionOf(pickup.location))
    },
    onPosition: (userLocation) => set({ device: { ...now().device, userLocation } }),
  })
  const { read, closeNotice } = point.position
  const isInSettings = useRef(false)

  const openInCity = async (description: string) => {
    const place = await point.track(ifAnswered(placeOf({ description })))
    if (place) set({ firstRegion: regionAt(positionOf(place.location)) })
  }

  /** A read that the screen starts by itself. It never moves the map away from a point that the customer chose. */
  const getUserLocation = async (keepMap = false) => {
    if (city && !now().firstRegion) await openInCity(city)
    const isInCity = !!city && !!now().firstRegion
    const here = await point.track(read({ isAsked: false, onRetry: () => getUserLocation(keepMap) }))
    if (!here) {
      if (!keepMap) set({ device: nowhere, firstRegion: now().firstRegion ?? defaultRegion })
      return
    }
    set({ device: { ...now().device, userLocation: here } })
    if (!now().firstRegion || (!isInCity && !now().pickup && !point.isChoosing())) {
      set({ firstRegion: regionAt(here) })
      point.moveTo(here)
    }
    const place = await point.track(ifAnswered(placeAt(here.latitude, here.longitude)))
    if (!place) return
    set({ device: { userLocation: here, userCity: place.city || null, userAddress: place.location.address } })
    count(place, 'From coordinates to get user address')
  }

  const onReturn = useEffectEvent(() => {
    if (phone.os !== 'ios' && !isInSettings.current) return
    isInSettings.current = false
    closeNotice()
    void getUserLocation(true)
  })
  useEffect(() => onAppState((next) => next === 'active' && onReturn()), [])

  return {
    ...point,
    ...state,
    now,
    region: () => point.region() ?? now().firstRegion ?? defaultRegion,
    getUserLocation,
    onSettings: () => {
      isInSettings.current = true
    },
    /** After a placed order the form begins anew where it opened. */
    reset: () => {
      const { firstRegion } = now()
      if (city && firstRegion) point.moveTo(firstRegion)
      set({ pickup: null, firstRegion: city ? firstRegion : null })
      void getUserLocation()
    },
  }
}
