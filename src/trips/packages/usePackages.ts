import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { useLiveEvents } from '#/notifications/liveEvents'
import { packagesApi } from '#/trips/packages/api'

/** The customer's packages of trips. They are loaded again at each visit, and after live events. */
export function usePackages() {
  const packages = useLoad(() => packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }), { onReturn: true })
  useLiveEvents(() => void packages.catchUp())
  return packages
}
