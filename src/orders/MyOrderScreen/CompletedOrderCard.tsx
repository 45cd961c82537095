import { memo } from 'react'
import { useOpenRoute } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { NameHeart } from '#/orders/MyOrderScreen/NameHeart'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { PaymentMode } from '#/orders/PaymentMode'
import { pageOf } from '#/orders/record'
import { Row } from '#/ui/Row'

type CompletedOrderCardProps = { order: OrderRecord; onName: (orderID: string) => void }

export const CompletedOrderCard = memo(function CompletedOrderCard({ order, onName }: CompletedOrderCardProps) {
  const openRoute = useOpenRoute()
  const { orderID, paymentMode } = order
  const isExpress = order.type === 'packet'
  return (
    <OrderCard
      orderID={orderID}
      onPress={() => openRoute(pageOf('completed', order), { orderID })}
      end={!isExpress && <NameHeart order={order} onPress={onName} />}
    >
      <PickupLine {...order} />
      <RouteLines {...order} />
      <Divider />
      {isExpress ? (
        <BoxLines {...order} />
      ) : (
        <Row apart>
          <TruckBlock order={order} />
          {paymentMode && <PaymentMode modes={paymentMode} separator="/" />}
        </Row>
      )}
    </OrderCard>
  )
})
