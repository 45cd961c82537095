import type { FavoriteLocation, placesApi } from '#/places/api'
import { table } from '../books'
import { type Handlers, Refused } from '../handlers'

type Favourite = FavoriteLocation & { userID: string; type: 'pickup' | 'delivery'; cityName: string }
const favourites = table((): Favourite[] => [
  {
    favoriteLocationID: 'FAV1',
    userID: 'USR1001',
    type: 'pickup',
    name: 'Warehouse',
    cityName: 'Riyadh',
    address: 'Second Industrial City, Riyadh',
    lat: 24.5479,
    long: 46.9136,
  },
  {
    favoriteLocationID: 'FAV2',
    userID: 'USR1001',
    type: 'delivery',
    name: 'Shop in Al Malaz',
    cityName: 'Riyadh',
    address: 'Al Malaz, Riyadh',
    lat: 24.6643,
    long: 46.7356,
  },
])

export const placesHandlers: Handlers<typeof placesApi> = {
  addFavoriteLocation: ({ userID, ...place }, books) => {
    if (!books.user(userID)) throw new Refused('Invalid UserID')
    favourites(books).push({ favoriteLocationID: books.nextID('FAV'), userID: userID as string, ...place })
    return true
  },

  getFavoriteLocation: ({ userID, type }, books) =>
    favourites(books).filter((place) => place.userID === userID && place.type === type),

  deleteFavoriteLocation: ({ userID, favoriteLocationID }, books) => {
    const index = favourites(books).findIndex(
      (place) => place.userID === userID && place.favoriteLocationID === favoriteLocationID,
    )
    if (index < 0) throw new Refused('This location is no longer saved.')
    favourites(books).splice(index, 1)
    return true
  },
}
