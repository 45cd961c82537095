import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { NotificationRecord } from '#/core/records'
import { t } from '#/core/translations'
import { ClearButton } from '#/notifications/ClearButton'
import { notificationTypes } from '#/notifications/liveEvents'
import { FeedBack } from '#/orders/FeedBack'
import { nameOfStop } from '#/places/RouteCard'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { OrderLocation } from '#/ui/OrderLocation'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { edge } from '#/ui/theme'

type OrderNotificationProps = {
  data: NotificationRecord
  icon: 'check-circle' | 'cancel'
  iconColor: string
  /** Shown instead of the service's text. */
  msg?: string
}

/** A notification about an order, with its route. */
export const OrderNotification = ({ data, icon, iconColor, msg = data.message }: OrderNotificationProps) => (
  <Card style={styles.card}>
    <Row gap={12}>
      <Icon name={icon} color={iconColor} />
      <Text style={styles.message}>{msg}</Text>
      <ClearButton notificationID={data.notificationID} />
    </Row>
    {data.type === notificationTypes.TRIP_COMPLETED ? <RatedRoute data={data} /> : <Route data={data} />}
  </Card>
)

const Route = ({ data }: { data: NotificationRecord }) => (
  <View style={styles.route}>
    {data.pickupLocation?.slice(0, 1).map(({ city }) => (
      <OrderLocation key={city} locationPoint={t('Start')} orderArea={city} />
    ))}
    {data.targetLocation?.map(({ city }, index, { length }) => (
      <OrderLocation
        key={nameOfStop(index)}
        locationPoint={nameOfStop(index)}
        orderArea={city}
        isStop={index === length - 1}
        end={index === length - 1 ? `${t('order_No')}: ${data.orderID}` : undefined}
      />
    ))}
  </View>
)

/** The route of a delivered order. A press asks the customer to rate the drivers. */
function RatedRoute({ data }: { data: NotificationRecord }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Touchable onPress={() => setIsOpen(true)}>
        <Route data={data} />
      </Touchable>
      <FeedBack isOpen={isOpen} close={() => setIsOpen(false)} orderID={String(data.orderID)} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { padding: 0, paddingStart: edge, paddingBottom: 12 },
  message: { flex: 1, paddingVertical: 12 },
  route: { paddingEnd: edge },
})
