import { useOpenRoute } from '#/core/navigation'
import type { MonthlyTripPackage } from '#/core/records'
import { t } from '#/core/translations'
import { canBookTrip, usePackages } from '#/trips/packages/usePackages'
import { FullButton } from '#/ui/FullButton'

/** Books another trip of a package. Its list tells how many trips are left by now. */
export function NewTripButton({ tripDetails }: { tripDetails: MonthlyTripPackage }) {
  const openRoute = useOpenRoute()
  const current = usePackages().data?.find(({ tripID }) => tripID === tripDetails.tripID) ?? tripDetails
  return (
    <FullButton
      text={t('Request_New_Order')}
      disabled={!canBookTrip(current)}
      onPress={() => openRoute('TripsHomeScreen', { tripDetails: current })}
    />
  )
}
