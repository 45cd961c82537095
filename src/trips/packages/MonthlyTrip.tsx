import { useEffect } from 'react'
import { useOpenRoute } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { dispatch, tripCountAction } from '#/core/store'
import { t } from '#/core/translations'
import { PlanList } from '#/plans/PlanList'
import { packagesApi } from '#/trips/packages/api'
import { PackageCard } from '#/trips/packages/PackageCard'
import { Screen } from '#/ui/Screen'

/** The customer's packages of trips, read anew at each visit: trips are booked and driven meanwhile. */
export default function MonthlyTrip() {
  const openRoute = useOpenRoute()
  const packages = useLoad(() => packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }), {
    onFocus: true,
    onReturn: true,
  })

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
