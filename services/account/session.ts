import type { sessionApi } from '#/core/api'
import { knownUser } from '../auth/handlers'
import type { Handlers } from '../handlers'

export const sessionHandlers: Handlers<typeof sessionApi> = {
  userDetails: ({ userID }, books) => [knownUser(userID, books)],
  /** Not stored: no other call needs the position of a customer. */
  postUserCurrentLocation() {},
  storeRegistrationToken({ userID, registrationToken }, books) {
    books.pushTokens.set(userID, registrationToken)
  },
  deleteRegistrationToken({ userID }, books) {
    books.pushTokens.delete(userID)
  },
}
