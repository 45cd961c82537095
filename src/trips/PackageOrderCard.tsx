import { memo } from 'react'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { orderBadge } from '#/trips/packageOrders'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type PackageOrderCardProps = {
  order: OrderRecord
  /** The names of the truck. All orders of a package have the same one. */
  truckSize: string
  truckType: string
  onPress: (orderID: string) => void
}

/** An order that was booked with a package of trips. */
export const PackageOrderCard = memo(function PackageOrderCard({ order, onPress, ...truck }: PackageOrderCardProps) {
  const { orderID, status } = order
  const badge = orderBadge(order)
  return (
    <OrderCard
      orderID={orderID}
      onPress={status === 'cancelled' ? undefined : () => onPress(orderID)}
      end={
        <Text variant="label" color={badge === 'Cancelled_Trip' ? colors.DANGER : colors.PRIMARY_GREEN}>
          {t(badge)}
        </Text>
      }
    >
      <PickupLine {...order} />
      <RouteLines {...order} />
      <Divider />
      {order.type === 'packet' ? <BoxLines {...order} /> : <TruckBlock order={order} names={truck} />}
    </OrderCard>
  )
})
