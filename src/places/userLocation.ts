import { sessionApi } from '#/core/api'
import { ifAnswered, whileHere } from '#/core/client'
import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import { placeAt } from '#/places/geocoder'
import { trackAppsFlyer } from '#/platform/analytics'
import { currentPosition, isPositionAllowed } from '#/platform/position'
import type { Position } from '#/platform/types'

/**
 * The phone's position with its city and address; undefined if it cannot be read. `onPosition` gets the position before
 * its address is known.
 */
export async function getUserLocation(
  userID: string | null | undefined,
  onPosition?: (here: Position) => void,
): Promise<LocationEntry | undefined> {
  const here = await whileHere(currentPosition()).catch((failure: { code?: number }) => {
    console.info('no position:', failure.code)
  })
  if (here) onPosition?.(here)
  const place = here && (await ifAnswered(placeAt(here.latitude, here.longitude)))
  if (!place) return undefined
  const location = { ...place.location, city: place.city }
  geoCodingApiTrackingEvent(location, userID, 'From coordinates to get user address')
  return location
}

/** Sends the customer's place to the user service, if he has allowed the app to know it. */
export async function postUserLocation(user: { userID: string; mobileNumber: string | null }) {
  if (!(await isPositionAllowed())) return
  const location = await getUserLocation(user.userID)
  if (!location) return
  const { lat, long, city, address } = location
  const { userID, mobileNumber } = user
  const place = { lat, long, userID, userCity: city, userAddress: address, mobileNumber }
  await ifAnswered(sessionApi.postUserCurrentLocation(place))
}

/** What the geocoder was asked for, as the analytics service gets it. */
export type Lookup =
  'From coordinates to get user address' | 'From coordinates to get address' | 'From address to get coordinates'

export const geoCodingApiTrackingEvent = (location: LocationEntry, userID: string | null | undefined, lookup: Lookup) =>
  trackAppsFlyer('Geo_Coding_API', {
    id: userID || 'Skip_Mode',
    ennvironment: config.ENVIRONMENT,
    location,
    api_type: lookup,
  })
