import { get, post } from '#/core/client'
import type { LocalizedName } from '#/core/records'

/** One medium of a story; an id that begins with "Image" or "Gif" is a picture, any other a video. */
export type StoryMedia = { imageID: string; path: string }

export type StoryRecord = {
  path: string
  /** Stands over the foot of the cover; some have their words in the picture. */
  title?: LocalizedName
  subImages: StoryMedia[]
  category: 'general' | 'orders' | 'monthlyTrips' | 'monthlyContracts'
}

export const homeApi = {
  getImages: get<undefined, StoryRecord[]>('BASE_API_ORDERS', '/api/v1/order/getImages'),
  /** The number of a company's trip packages; a guest asks as "null". */
  userMonthlyTripsCount: get<{ userID: string }, { count: number }>(
    'BASE_API_ORDERS',
    '/api/v1/order/monthlyTrips/userMonthlyTripsCount',
  ),
  /** A true status or a list with entries says that the user has rated the app already. */
  getUserRatingsOnAPP: get<{ userID: string }, { status?: boolean } | unknown[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getUserRatingsOnAPP',
  ),
  userRatingOnApp: post<{ userID: string | null; comment: string; rating: number }, boolean>(
    'BASE_API_ORDERS',
    '/api/v1/order/userRatingOnApp',
  ),
}
