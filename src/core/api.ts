import { deleteJson, get, post } from '#/core/client'
import type { UserRecord } from '#/core/records'

/** Calls of the session: the user's record, his position, and the push token of his phone. */
export const sessionApi = {
  /** A list whose first element is the user; an unknown id answers the error "Invalid UserID". */
  userDetails: get<{ userID: string }, UserRecord[]>('BASE_API_URL', '/api/v1/user/userDetails', { keepsNull: true }),
  postUserCurrentLocation: post<
    { lat: number; long: number; userID: string; userCity: string; userAddress: string; mobileNumber: string | null },
    unknown
  >('BASE_API_URL', '/api/v1/user/postUserCurrentLocation'),
  storeRegistrationToken: post<{ userID: string; registrationToken: string; role: string }, unknown>(
    'BASE_API_CRNT_LOC',
    '/api/v1/storeRegistrationToken',
  ),
  deleteRegistrationToken: deleteJson<{ userID: string; role: string }, unknown>(
    'BASE_API_CRNT_LOC',
    '/api/v1/deleteRegistrationToken',
  ),
}
