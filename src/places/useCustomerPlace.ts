import { useEffect, useEffectEvent, useRef } from 'react'
import type { LocationEntry } from '#/core/records'
import { getUserLocation } from '#/places/userLocation'

/** Where the customer was when the screen opened, once it is known; nobody is looked for without a name. */
export function useCustomerPlace(userID: string | undefined) {
  const place = useRef<LocationEntry>(undefined)
  const find = useEffectEvent(async () => {
    if (userID) place.current = await getUserLocation(userID)
  })
  useEffect(() => void find(), [])
  return () => place.current
}
