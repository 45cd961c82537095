import { useEffect, useEffectEvent, useRef } from 'react'
import type { LocationEntry } from '#/core/records'
import { signedInUser } from '#/core/session'
import { getUserLocation } from '#/places/userLocation'

/**
 * Looks up the customer's place when the screen opens, also for a guest, who may sign in there. The returned function
 * gives the place once it is known.
 */
export function useCustomerPlace(isNeeded = true) {
  const place = useRef<LocationEntry>(undefined)
  const find = useEffectEvent(async () => {
    if (isNeeded) place.current = await getUserLocation(signedInUser())
  })
  useEffect(() => void find(), [])
  return () => place.current
}
