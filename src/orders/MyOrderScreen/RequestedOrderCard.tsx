import { memo } from 'react'
import { draftFromPartialOrder } from '#/booking/partialOrder'
import { useOpenRoute } from '#/core/navigation'
import type { OrderRecord, PartialOrder, RequestedOrder } from '#/core/records'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { ActionButton, Actions } from '#/orders/Actions'
import { cancelDrivers } from '#/orders/cancelDrivers'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { PaymentMode } from '#/orders/PaymentMode'
import { orderKind, pageOf } from '#/orders/record'
import { Icon } from '#/ui/Icon'
import { Notice } from '#/ui/Notice'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type RequestedOrderCardProps = {
  order: RequestedOrder
  isExpired: boolean
  onChangeTime: (order: OrderRecord) => void
  onShowCustomer: (order: PartialOrder) => void
}

export const RequestedOrderCard = memo(function RequestedOrderCard({
  order,
  isExpired,
  onChangeTime,
  onShowCustomer,
}: RequestedOrderCardProps) {
  const openRoute = useOpenRoute()
  const isPartner = useProfile().registeredAs === 'partner'
  const kind = orderKind(order)

  /** A partner sees whom he has prepared the order for; the customer himself goes on with its drop points. */
  const open = () => {
    if (order.targetLocation) openRoute(pageOf('requested', order), { orderID: order.orderID })
    else if (isPartner) onShowCustomer(order)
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
      {kind === 'partial' && !isPartner && (
        <Notice
          text={t('Tovrak_Partner_Filled_the_Details_Please_Select_Drop_location_and_payment_Mode_to_Place_the_order')}
        />
      )}
      {order.targetLocation && kind !== 'express' && (isExpired || order.acceptedDriversCount === 0) && (
        <Waiting order={order} isExpired={isExpired} onChangeTime={onChangeTime} />
      )}
    </OrderCard>
  )
})

type WaitingProps = { order: OrderRecord; isExpired: boolean; onChangeTime: (order: OrderRecord) => void }

/** What can be done for an order that nobody has accepted, or whose time has come. */
function Waiting({ order, isExpired, onChangeTime }: WaitingProps) {
  const [isClicked, run] = useBusy()
  const { acceptedDriversCount = 0, trucksCount } = order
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
      <Actions>
        <ActionButton text={t('Change_Pick_up_time')} loading={isClicked} onPress={() => onChangeTime(order)} />
        {isExpired && acceptedDriversCount < trucksCount && (
          <ActionButton
            destroys
            text={t(acceptedDriversCount > 0 ? 'Cancel_Remaining_Drivers' : 'Cancel_Order')}
            loading={isClicked}
            onPress={() => void run(() => cancelDrivers(order))}
          />
        )}
      </Actions>
    </>
  )
}
