import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { labelled } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import type { MonthlyTripPackage } from '#/core/records'
import { t } from '#/core/translations'
import { PlanCard } from '#/plans/PlanCard'
import { canBookTrip } from '#/trips/packages/usePackages'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

type PackageCardProps = {
  tripDetails: MonthlyTripPackage
  /** Shows the button that books a trip. */
  canSchedule?: boolean
}

/** A package, with the numbers of its used, remaining and scheduled trips. */
export const PackageCard = memo(function PackageCard({ tripDetails, canSchedule = false }: PackageCardProps) {
  const openRoute = useOpenRoute()
  const { tripID, usedTrips, balance, scheduledTrips } = tripDetails
  return (
    <PlanCard
      title={labelled(t('Monthly_Trip_No'), tripID)}
      plan={tripDetails}
      start={tripDetails.tripStartDate}
      end={tripDetails.tripEndDate}
      onPress={() => openRoute('TripDetailsScreen', { tripID, tripDetails })}
      footer={
        canSchedule && (
          <View style={styles.footer}>
            <FullButton
              text={t('Schedule_Trips')}
              about={tripID}
              disabled={!canBookTrip(tripDetails)}
              onPress={() => openRoute('TripsHomeScreen', { tripDetails })}
            />
          </View>
        )
      }
    >
      <Row style={{ alignItems: 'flex-end' }}>
        <Counter label={t('Used')} count={usedTrips} />
        <Counter label={t('Balance')} count={balance} />
        <Counter label={t('Scheduled')} count={scheduledTrips} />
      </Row>
    </PlanCard>
  )
})

const Counter = ({ label, count }: { label: string; count: number }) => (
  <View style={styles.counter}>
    <Text variant="label">{label}</Text>
    <Text size={24} font="bold" rtl={{ size: 24, font: 'bold' }} color={colors.HEADING}>
      {count}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  counter: { flex: 1, alignItems: 'center' },
  footer: { paddingHorizontal: edge, paddingBottom: edge },
})
