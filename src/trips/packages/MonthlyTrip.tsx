import { NewPlanCard } from '#/contracts/plan/NewPlanCard'
import { ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { useOnFocus, useOpenRoute } from '#/core/navigation'
import type { MonthlyTripPackage } from '#/core/records'
import { useLatest, useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { dispatch, tripCountAction } from '#/core/store'
import { t } from '#/core/translations'
import { packagesApi } from '#/trips/packages/api'
import { PackageCard } from '#/trips/packages/PackageCard'
import { Waiting } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** The customer's packages of trips, read anew at each visit: trips are booked and driven meanwhile. */
export default function MonthlyTrip() {
  const openRoute = useOpenRoute()
  const latest = useLatest()
  const [{ packages, isLoading }, set] = useScreenState({ packages: [] as MonthlyTripPackage[], isLoading: true })

  const getMonthlyTripsList = async () => {
    const isLatest = latest()
    set({ packages: [], isLoading: true })
    const reply = await ifAnswered(packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) }))
    if (!isLatest()) return
    set({ packages: reply?.success ?? [], isLoading: false })
    // The dashboard leads to this list, or to the form while there is none.
    if (reply?.success) dispatch(tripCountAction(reply.success.length))
    else if (reply) showError(reply.error)
  }
  useOnFocus(() => void getMonthlyTripsList())

  return (
    <Screen title={t('Monthly_Trips_Package')} style={{ gap: 12 }}>
      {isLoading ? (
        <Waiting />
      ) : (
        <>
          {packages.map((tripDetails) => (
            <PackageCard key={tripDetails.tripID} tripDetails={tripDetails} canSchedule />
          ))}
          <NewPlanCard text={t('Create_new_package')} onPress={() => openRoute('MonthlyTripForm')} />
        </>
      )}
    </Screen>
  )
}
