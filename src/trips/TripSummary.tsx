import { StyleSheet, View } from 'react-native'
import { labelled } from '#/core/language'
import { type TextKey, t } from '#/core/translations'
import { PlanDate } from '#/plans/PlanCard'
import type { MonthlyTripPackageDetails } from '#/trips/api'
import { ringPercent } from '#/trips/packageOrders'
import { Card } from '#/ui/Card'
import { CircularProgress } from '#/ui/CircularProgress'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors, edge, radii } from '#/ui/theme'

/** The numbers of used, available and current trips, and the dates between which trips can be booked. */
export const TripSummary = ({ trips }: { trips: MonthlyTripPackageDetails }) => (
  <Card style={styles.summary}>
    <Text variant="heading" style={styles.number}>
      {labelled(t('Trip_No'), trips.tripID)}
    </Text>
    <Row style={styles.columns}>
      <Counter label="Used_Trips" count={trips.usedOrders} />
      <CircularProgress percent={ringPercent(trips)} />
      <Counter label="Available_Trips" count={trips.availableOrders} />
    </Row>
    <Row gap={0} style={styles.band}>
      <Total label="Total_Trips" count={trips.totalOrders} />
      <View style={styles.line} />
      <Total label="Current_Trips" count={trips.currentOrders} />
    </Row>
    <View style={styles.dates}>
      <PlanDate label="Start_Date" date={trips.tripStartDate} />
      <PlanDate label="End_Date" date={trips.tripEndDate} />
    </View>
  </Card>
)

type CounterProps = { label: TextKey; count: number }

const Counter = ({ label, count }: CounterProps) => (
  <View style={styles.counter}>
    <Text variant="label" align="center">
      {t(label)}
    </Text>
    <View style={styles.bar} />
    <Text size={28} font="bold" color={colors.HEADING}>
      {count}
    </Text>
  </View>
)

const Total = ({ label, count }: CounterProps) => (
  <View style={styles.total}>
    <Text variant="label" align="center">
      {t(label)}
    </Text>
    <Text size={18} font="bold" color={colors.HEADING}>
      {count}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  summary: { gap: edge },
  number: { paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: colors.LINE },
  // Keeps the numbers in one line when a label takes two lines.
  columns: { justifyContent: 'space-between', alignItems: 'flex-end' },
  counter: { flex: 1, alignItems: 'center', gap: 8, paddingBottom: 12 },
  bar: { width: 24, height: 3, borderRadius: 2, backgroundColor: colors.PRIMARY_GREEN },
  band: { paddingVertical: 8, borderRadius: radii.card, backgroundColor: colors.DEFAULT_BG_COLOR },
  total: { flex: 1, alignItems: 'center', gap: 4 },
  line: { width: 1, alignSelf: 'stretch', backgroundColor: colors.PRIMARY_GREEN },
  dates: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
})
