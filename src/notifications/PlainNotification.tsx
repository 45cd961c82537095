import { StyleSheet } from 'react-native'
import type { NotificationRecord } from '#/core/records'
import { ClearButton } from '#/notifications/ClearButton'
import { Card } from '#/ui/Card'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

/** A notification without an order. One that was sent to all customers cannot be removed. */
export const PlainNotification = ({ data }: { data: NotificationRecord }) => (
  <Card style={styles.card}>
    <Text style={styles.message}>{data.message}</Text>
    {data.userID && <ClearButton notificationID={data.notificationID} />}
  </Card>
)

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', minHeight: 60, padding: 0, paddingStart: edge },
  message: { flex: 1, paddingVertical: 12, paddingEnd: edge },
})
