import { useEffect, useEffectEvent, useRef } from 'react'
import type { LocationEntry } from '#/core/records'
import { getUserLocation } from '#/places/userLocation'

/**
 * Looks up the customer's place when the screen opens. The returned function gives the place once it is known. For a
 * guest nothing is looked up.
 */
export function useCustomerPlace(userID: string | null | undefined) {
  const place = useRef<LocationEntry>(undefined)
  const find = useEffectEvent(async () => {
    if (userID) place.current = await getUserLocation(userID)
  })
  useEffect(() => void find(), [])
  return () => place.current
}
