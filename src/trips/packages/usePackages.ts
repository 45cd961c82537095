import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { packagesApi } from '#/trips/packages/api'

/** The customer's packages of trips. They are loaded at each visit, since trips may have been booked or driven. */
export const usePackages = () =>
  useLoad(() => packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }), { onReturn: true })
