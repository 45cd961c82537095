import { PlansByDay } from '#/plans/PlansByDay'
import { PackageCard } from '#/trips/packages/PackageCard'
import { usePackages } from '#/trips/packages/usePackages'

/** The customer's packages of trips, by day. */
export default function ContractsListScreen() {
  return (
    <PlansByDay
      plans={usePackages()}
      keyOf={({ tripID }) => tripID}
      renderRow={(tripDetails) => <PackageCard tripDetails={tripDetails} />}
    />
  )
}
