import { useEffect } from 'react'
import { useOpenRoute } from '#/core/navigation'
import { dispatch, tripCountAction } from '#/core/store'
import { t } from '#/core/translations'
import { PlanList } from '#/plans/PlanList'
import { PackageCard } from '#/trips/packages/PackageCard'
import { usePackages } from '#/trips/packages/usePackages'
import { Screen } from '#/ui/Screen'

/** The customer's packages of trips. This list also opens after a new package was paid. */
export default function MonthlyTrip() {
  const openRoute = useOpenRoute()
  const packages = usePackages()

  // The dashboard reads this count: without any package it opens the form for a new one instead of this list.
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
