import { get, post } from '#/core/client'

/** A place that the customer has saved under a name, for pick-ups or for deliveries. */
export type FavoriteLocation = { favoriteLocationID: string; name: string; address: string; lat: number; long: number }

export const placesApi = {
  addFavoriteLocation: post<
    {
      userID: string | null
      cityName: string
      name: string
      address: string
      lat: number
      long: number
      type: 'pickup' | 'delivery'
    },
    unknown
  >('BASE_API_ORDERS', '/api/v1/order/addFavoriteLocation'),
  getFavoriteLocation: get<{ userID: string; type: 'pickup' | 'delivery' }, FavoriteLocation[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getFavoriteLocation',
  ),
  deleteFavoriteLocation: post<{ userID: string; favoriteLocationID: string }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/deleteFavoriteLocation',
  ),
}
