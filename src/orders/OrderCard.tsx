import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import boxes from '#/assets/images/mediumBox.png'
import { labelled } from '#/core/language'
import type { OrderRecord, RequestedOrder, TruckNames } from '#/core/records'
import { t } from '#/core/translations'
import { pickupText } from '#/orders/record'
import { TruckPopover } from '#/orders/TruckPopover'
import { nameOfStop } from '#/places/RouteCard'
import { Icon } from '#/ui/Icon'
import { OrderLocation } from '#/ui/OrderLocation'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'

type OrderCardProps = {
  orderID: string
  /** Called for a press anywhere on the card, except on its buttons. */
  onPress?: () => void
  /** Shown before the number, and at the end of its line. */
  mark?: ReactNode
  end?: ReactNode
  children: ReactNode
}

/** An order in a list: its number, and below it the children. */
export const OrderCard = ({ orderID, onPress, mark, end, children }: OrderCardProps) => (
  <Touchable accessible={false} accessibilityRole={undefined} tabIndex={-1} onPress={onPress} style={styles.card}>
    <Row apart>
      <Touchable
        darkens
        accessibilityLabel={labelled(t('order_No'), orderID)}
        disabled={!onPress}
        onPress={onPress}
        style={styles.number}
      >
        {mark}
        <Text variant="heading">{labelled(t('order_No'), orderID)}</Text>
      </Touchable>
      {end}
    </Row>
    {children}
  </Touchable>
)

export const PickupLine = ({ pickupTime }: Pick<RequestedOrder, 'pickupTime'>) => (
  <Row>
    <Icon name="schedule" size={18} color={colors.PRIMARY_GREEN} />
    <Text variant="secondary">{pickupTime && pickupText(pickupTime)}</Text>
  </Row>
)

type RouteLinesProps = Pick<RequestedOrder, 'pickupLocation' | 'targetLocation'> & {
  /** Names the drop points. The list of current orders has its own names for them. */
  stopName?: (index: number) => string
}

export const RouteLines = ({ pickupLocation = [], targetLocation, stopName = nameOfStop }: RouteLinesProps) => (
  <View>
    {pickupLocation.slice(0, 1).map(({ city, address }) => (
      <OrderLocation
        key={address}
        locationPoint={t('Start')}
        orderArea={city}
        address={address}
        isAlone={!targetLocation}
      />
    ))}
    {targetLocation?.map(({ city, address }, index) => (
      <OrderLocation
        key={stopName(index)}
        locationPoint={stopName(index)}
        orderArea={city}
        address={address}
        isStop={index === targetLocation.length - 1}
      />
    ))}
  </View>
)

export const Divider = () => <View style={styles.divider} />

type TruckBlockProps = {
  order: RequestedOrder
  /** The names of the truck, if the list already has them. */
  names?: TruckNames
}

/** The truck of an order, and the number of trucks. */
export const TruckBlock = ({ order, names }: TruckBlockProps) => (
  <Row gap={0}>
    <Picture source={order.logo} turns width={58} height={26} />
    <TruckPopover orderID={order.orderID} {...(names ? { names } : truckNamesOf(order))} />
    <Text variant="secondary">
      {t('QTY')}: {order.trucksCount}
    </Text>
  </Row>
)

/** An order that a partner has prepared holds the truck's names in all languages. */
function truckNamesOf(order: RequestedOrder) {
  if (order.targetLocation) return { names: order, loads: true }
  const { truckSize: size, truckType: type } = order
  const names = {
    truckSize: size.eng,
    truckSizeAr: size.ar,
    truckSizeUrdu: size.urdu,
    truckType: type.name,
    truckTypeAr: type.namear,
    truckTypeUrdu: type.nameurdu,
  }
  return { names }
}

/** The boxes of an express shipment. */
export const BoxLines = ({ size = [] }: Pick<OrderRecord, 'size'>) => (
  <Row gap={12}>
    <Picture source={boxes} width={40} height={30} />
    <View>
      {size.map((box) => (
        <Row key={box.size} gap={4}>
          <Text variant="secondary" style={{ minWidth: 50 }}>
            {t(box.size)}
          </Text>
          <Text variant="secondary">- {box.quantity}</Text>
        </Row>
      ))}
    </View>
  </Row>
)

const styles = StyleSheet.create({
  card: {
    gap: 8,
    padding: edge,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
  number: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  divider: { height: 1, marginVertical: 4, backgroundColor: colors.LINE },
})
