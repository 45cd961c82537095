import { getSelectedMapCoordsLocation } from '#/booking/places/geocoder'
import { sessionApi } from '#/core/api'
import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import { trackAppsFlyer } from '#/platform/analytics'
import { currentPosition } from '#/platform/position'

/** The device's position with its city and address; nothing where it cannot be had. Shows nothing to the user. */
export async function getUserLocation(userID: string | null | undefined): Promise<LocationEntry | undefined> {
  try {
    const { latitude, longitude } = await currentPosition()
    const location = await getSelectedMapCoordsLocation(latitude, longitude)
    if (location) geoCodingApiTrackingEvent(location, userID, 'From coordinates to get user address')
    return location
  } catch (error) {
    console.info('no position:', (error as { code?: number }).code ?? 'geocoder')
    return undefined
  }
}

/** Tells the user service where the customer is. */
export async function postUserLocation(user: { userID: string; mobileNumber: string | null }) {
  const location = await getUserLocation(user.userID)
  if (!location) return
  const { lat, long, city, address } = location
  await sessionApi
    .postUserCurrentLocation({
      lat,
      long,
      userID: user.userID,
      userCity: city,
      userAddress: address,
      mobileNumber: user.mobileNumber,
    })
    .catch(() => {})
}

/** What was asked of the geocoder. */
export type Lookup =
  'From coordinates to get user address' | 'From coordinates to get address' | 'From address to get coordinates'

export const geoCodingApiTrackingEvent = (location: LocationEntry, userID: string | null | undefined, lookup: Lookup) =>
  trackAppsFlyer('Geo_Coding_API', {
    id: userID || 'Skip_Mode',
    ennvironment: config.ENVIRONMENT,
    location,
    api_type: lookup,
  })
