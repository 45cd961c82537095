import { StyleSheet, View } from 'react-native'
import { slotText } from '#/booking/timeSlots'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { deliveryDate, expressOrderDate } from '#/express/shipmentInfo'
import { Card } from '#/ui/Card'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type ScheduleCardProps = Pick<OrderRecord, 'pickupTime' | 'pickupTimeSlot'>

/** When the boxes are picked up, and the latest day of their delivery. */
export const ScheduleCard = ({ pickupTime, pickupTimeSlot = '' }: ScheduleCardProps) => (
  <Card style={styles.card}>
    <Line label={t('pick_up')} date={expressOrderDate(pickupTime)} slot={pickupTimeSlot} />
    <View style={styles.way} />
    <Line label={t('Delivery')} date={deliveryDate(pickupTime)} slot={pickupTimeSlot} />
  </Card>
)

const Line = ({ label, date, slot }: { label: string; date: string; slot: string }) => (
  <Row gap={12}>
    <View style={styles.dot} />
    <View style={styles.texts}>
      <Text>
        <Text font="medium" color={colors.HEADING}>
          {label}
        </Text>
        {`\u2002${date}`}
      </Text>
      <Text>{slotText(slot)}</Text>
    </View>
  </Row>
)

const styles = StyleSheet.create({
  card: { gap: 4 },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.MUTED_COLOR },
  // Where both do not fit side by side, the time takes a line of its own.
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  way: { height: 12, marginStart: 5, borderStartWidth: 1, borderStyle: 'dashed', borderColor: colors.MUTED_COLOR },
})
