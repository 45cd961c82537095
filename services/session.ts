import type { sessionApi } from '#/core/api'
import { table } from './books'
import { type Handlers, Refused } from './handlers'

type Position = { lat: number; long: number; userCity: string; userAddress: string }

/** Where each customer was last. */
export const positions = table(() => new Map<string, Position>())

export const session: Handlers<typeof sessionApi> = {
  userDetails({ userID }, books) {
    const user = books.user(userID)
    if (!user) throw new Refused('Invalid UserID')
    return [user]
  },
  postUserCurrentLocation({ userID, lat, long, userCity, userAddress }, books) {
    positions(books).set(userID, { lat, long, userCity, userAddress })
  },
  storeRegistrationToken({ userID, registrationToken }, books) {
    books.pushTokens.set(userID, registrationToken)
  },
  deleteRegistrationToken({ userID }, books) {
    books.pushTokens.delete(userID)
  },
}
