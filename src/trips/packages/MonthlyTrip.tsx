import { useEffect } from 'react'
import { useOpenRoute } from '#/core/navigation'
import { dispatch, tripCountAction } from '#/core/store'
import { t } from '#/core/translations'
import { PlanList } from '#/plans/PlanList'
import { PackageCard } from '#/trips/packages/PackageCard'
import { usePackages } from '#/trips/packages/usePackages'
import { Screen } from '#/ui/Screen'

/** The customer's packages of trips, where a new one leads as soon as it is paid. */
export default function MonthlyTrip() {
  const openRoute = useOpenRoute()
  const packages = usePackages()

  // The dashboard leads to this list, or to the form while there is none.
  const count = packages.data?.length
  useEffect(() => {
    if (count !== undefined) dispatch(tripCountAction(count))
  }, [count])

  return (
    <Screen title={t('Monthly_Trips_Package')} style={{ gap: 12 }}>
      <PlanList
        plans={packages}
        renderPlan={(tripDetails) => <PackageCard key={tripDetails.tripID} tripDetails={tripDetails} canSchedule />}
        newText={t('Create_new_package')}
        onNew={() => openRoute('MonthlyTripForm')}
      />
    </Screen>
  )
}
