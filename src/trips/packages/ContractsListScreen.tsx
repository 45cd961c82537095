import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { PlansByDay } from '#/plans/PlansByDay'
import { packagesApi } from '#/trips/packages/api'
import { PackageCard } from '#/trips/packages/PackageCard'

/** The customer's packages of trips by day: a scene beside his contracts. */
export default function ContractsListScreen() {
  const packages = useLoad(() => packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }), {
    onFocus: true,
    onReturn: true,
  })
  return (
    <PlansByDay
      plans={packages}
      keyOf={({ tripID }) => tripID}
      renderRow={(tripDetails) => <PackageCard tripDetails={tripDetails} />}
    />
  )
}
