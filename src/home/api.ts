import { get, post } from '#/core/client'
import type { LocalizedName } from '#/core/records'

/** A picture or a video of a story. It is a picture if its id starts with "Image" or "Gif". */
export type StoryMedia = { imageID: string; path: string }

export type StoryRecord = {
  path: string
  /** Shown at the bottom of the cover. Some covers have their title in the picture instead. */
  title?: LocalizedName
  subImages: StoryMedia[]
  category: 'general' | 'orders' | 'monthlyTrips' | 'monthlyContracts'
}

export const homeApi = {
  getImages: get<undefined, StoryRecord[]>('BASE_API_ORDERS', '/api/v1/order/getImages'),
  /** The number of a company's packages of trips. For a guest the id is the text "null". */
  userMonthlyTripsCount: get<{ userID: string }, { count: number }>(
    'BASE_API_ORDERS',
    '/api/v1/order/monthlyTrips/userMonthlyTripsCount',
  ),
  /** A true `status`, or a list with entries, means that the customer has rated the app. */
  getUserRatingsOnAPP: get<{ userID: string }, { status?: boolean } | unknown[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getUserRatingsOnAPP',
  ),
  userRatingOnApp: post<{ userID: string | null; comment: string; rating: number }, boolean>(
    'BASE_API_ORDERS',
    '/api/v1/order/userRatingOnApp',
  ),
}
