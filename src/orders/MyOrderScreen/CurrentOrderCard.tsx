import { memo } from 'react'
import { View } from 'react-native'
import searching from '#/assets/animations/searching.json'
import { amountText } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { cancelDrivers } from '#/orders/cancelDrivers'
import { LateActions } from '#/orders/LateActions'
import { NameHeart } from '#/orders/MyOrderScreen/NameHeart'
import type { Waiting } from '#/orders/MyOrderScreen/OpenOrders'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { pageOf } from '#/orders/record'
import { Animation } from '#/platform/Animation'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type CurrentOrderCardProps = Waiting & {
  order: OrderRecord
  onName: (orderID: string) => void
  /** Opens the payment of an order that was booked with pay at delivery. */
  onPay: (order: OrderRecord) => void
}

const nameOfStop = (index: number) => `${t('Stop')}${index + 1}`

export const CurrentOrderCard = memo(function CurrentOrderCard({
  order,
  isExpired,
  onChangeTime,
  onName,
  onPay,
}: CurrentOrderCardProps) {
  const openRoute = useOpenRoute()
  const [isCancelling, run] = useBusy()
  const isPartner = useProfile().registeredAs === 'partner'
  const { orderID, acceptedDriver = 0, pendingDrivers = 0, trucksCount } = order
  const isExpress = order.type === 'packet'
  const isLate = acceptedDriver !== trucksCount && isExpired
  return (
    <OrderCard
      orderID={orderID}
      onPress={() => openRoute(pageOf('current', order), { orderID })}
      end={!isExpress && <NameHeart order={order} onPress={onName} />}
    >
      <PickupLine {...order} />
      <RouteLines {...order} stopName={nameOfStop} />
      <Divider />
      {isExpress ? (
        <BoxLines {...order} />
      ) : (
        <Row apart>
          <View style={{ flexShrink: 1, gap: 4 }}>
            <Row gap={4}>
              {acceptedDriver === trucksCount || isExpired ? (
                <Icon name="check-circle" size={18} color={colors.PRIMARY_GREEN} />
              ) : (
                <Animation source={searching} autoPlay loop style={{ width: 24, height: 24 }} />
              )}
              <Text variant="label" color={colors.PRIMARY_GREEN}>
                {counted(acceptedDriver, acceptedDriver > 1 ? 'Drivers_Accepted' : 'Driver_Accepted')}
              </Text>
            </Row>
            {isLate && (
              <Row gap={4}>
                <Icon name="cancel" size={18} color={colors.ERROR} />
                <Text variant="label" color={colors.ERROR}>
                  {counted(pendingDrivers, pendingDrivers > 1 ? 'Drivers_Not_Found' : 'Driver_Not_Found')}
                </Text>
              </Row>
            )}
          </View>
          <TruckBlock order={order} />
        </Row>
      )}
      {isLate && !isExpress && (
        <LateActions
          orderID={order.orderID}
          onChangeTime={() => onChangeTime(order)}
          onCancel={() => void run(() => cancelDrivers(order))}
          cancelText={t('Cancel_Remaining_Drivers')}
          loading={isCancelling}
        />
      )}
      {order.finalPaymentMode === 'PayAfterDelivery' && !isExpress && !isPartner && (
        <FullButton
          text={`${t(order.status === 'completed' ? 'Delivery_Completed' : 'You_can_pay_now')} ${amountText(order.totalPrice)}`}
          loading={isCancelling}
          onPress={() => onPay(order)}
          textProps={{ size: 15, font: 'medium', rtl: { size: 16, font: 'bold' } }}
        />
      )}
    </OrderCard>
  )
})

const counted = (
  count: number,
  key: 'Drivers_Accepted' | 'Driver_Accepted' | 'Drivers_Not_Found' | 'Driver_Not_Found',
) => `${count}\u00a0-\u00a0${t(key)}`
