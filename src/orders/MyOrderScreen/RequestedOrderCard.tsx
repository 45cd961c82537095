import { memo } from 'react'
import { draftFromPartialOrder } from '#/booking/partialOrder'
import { useOpenRoute } from '#/core/navigation'
import { type OrderRecord, type PartialOrder, type RequestedOrder, same } from '#/core/records'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { cancelDrivers } from '#/orders/cancelDrivers'
import { LateActions } from '#/orders/LateActions'
import type { Waiting } from '#/orders/MyOrderScreen/OpenOrders'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { PaymentMode } from '#/orders/PaymentMode'
import { orderKind, pageOf } from '#/orders/record'
import { Icon } from '#/ui/Icon'
import { Notice } from '#/ui/Notice'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type RequestedOrderCardProps = Waiting & {
  order: RequestedOrder
  onShowCustomer: (order: PartialOrder) => void
}

export const RequestedOrderCard = memo(function RequestedOrderCard({
  order,
  onShowCustomer,
  ...waiting
}: RequestedOrderCardProps) {
  const openRoute = useOpenRoute()
  const { userID } = useProfile()
  const kind = orderKind(order)
  const isPreparedByMe = kind === 'partial' && same(order.userID, userID)

  /**
   * For an order that a partner has prepared, the partner sees the customer's details, and the customer completes the
   * order. That customer may be a partner too.
   */
  const open = () => {
    if (order.targetLocation) openRoute(pageOf('requested', order), { orderID: order.orderID })
    else if (isPreparedByMe) onShowCustomer(order)
    else openRoute('DropLocScreen', { orderDetails: draftFromPartialOrder(order) })
  }

  const details = (
    <Text variant="label" color={colors.PRIMARY_GREEN}>
      {t('Details')}
    </Text>
  )
  return (
    <OrderCard orderID={order.orderID} onPress={open} end={details}>
      <PickupLine pickupTime={order.pickupTime} />
      <RouteLines {...order} />
      <Divider />
      {kind === 'express' ? (
        <BoxLines {...(order as OrderRecord)} />
      ) : (
        <Row apart>
          <TruckBlock order={order} />
          {order.targetLocation && order.paymentMode && <PaymentMode modes={order.paymentMode} separator="/" />}
        </Row>
      )}
      {kind === 'partial' && !isPreparedByMe && (
        <Notice
          text={t('Tovrak_Partner_Filled_the_Details_Please_Select_Drop_location_and_payment_Mode_to_Place_the_order')}
        />
      )}
      {order.targetLocation && kind !== 'express' && (waiting.isExpired || order.acceptedDriversCount === 0) && (
        <MissingDrivers order={order} {...waiting} />
      )}
    </OrderCard>
  )
})

/** The buttons for an order that no driver has accepted yet, or that has expired without all its drivers. */
function MissingDrivers({ order, isExpired, onChangeTime }: Waiting & { order: OrderRecord }) {
  const { acceptedDriversCount = 0, trucksCount } = order
  const [isCancelling, run] = useBusy()
  const canCancel = isExpired && acceptedDriversCount < trucksCount
  return (
    <>
      <Divider />
      {isExpired && (
        <Row>
          <Icon name="cancel" size={18} color={colors.ERROR} />
          <Text variant="secondary" style={{ flex: 1 }}>
            {t('Once_Driver_Accepted_Order_We_will_show_Driver_Details')}
          </Text>
        </Row>
      )}
      <LateActions
        orderID={order.orderID}
        onChangeTime={() => onChangeTime(order)}
        onCancel={() => void run(() => cancelDrivers(order))}
        cancelText={canCancel ? t(acceptedDriversCount > 0 ? 'Cancel_Remaining_Drivers' : 'Cancel_Order') : undefined}
        loading={isCancelling}
      />
    </>
  )
}
