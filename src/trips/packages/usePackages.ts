import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { packagesApi } from '#/trips/packages/api'

/** The customer's packages of trips, read anew at each visit: trips are booked and driven meanwhile. */
export const usePackages = () =>
  useLoad(() => packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }), { onReturn: true })
