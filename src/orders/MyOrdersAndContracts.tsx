import { memo, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import calendar from '#/assets/images/noMonths.png'
import { useParams } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t, tText } from '#/core/translations'
import { ordersApi } from '#/orders/api'
import { BoxLines, Divider, OrderCard, PickupLine, RouteLines, TruckBlock } from '#/orders/OrderCard'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { SwipeTabs } from '#/ui/SwipeTabs'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Lists the customer's orders of every status, and the contracts in a second tab. Orders cannot be opened here. */
export default function MyOrdersAndContracts() {
  const [index, setIndex] = useState(useParams('MyOrdersAndContracts')?.index ?? 0)
  return (
    <Screen title={t('My_Orders')} scrolls={false}>
      <SwipeTabs
        index={index}
        onIndexChange={setIndex}
        tabs={[
          { title: t('orders'), Scene: MyOrders },
          { title: tText('contracts'), Scene: MyContracts },
        ]}
      />
    </Screen>
  )
}

const MyContracts = () => <PageState picture={calendar} text="MyContracts Screen" />

function MyOrders() {
  const getOrdersList = () => {
    const userID = signedInUser()
    return userID ? ordersApi.getAllOrdersOfSpecificUser({ userID }) : undefined
  }
  const { data } = useLoad(getOrdersList, { onError: () => {} })
  const sections = useMemo(() => data && [{ title: '', data }], [data])
  return (
    <DayList
      sections={sections}
      keyOf={({ orderID }) => orderID}
      renderRow={(order) => <StatusCard order={order} />}
      empty={null}
      style={{ paddingTop: 16 }}
    />
  )
}

const StatusCard = memo(function StatusCard({ order }: { order: OrderRecord }) {
  const status = (
    <View style={styles.pill}>
      <Text variant="label" color={colors.PRIMARY_GREEN}>
        {order.status}
      </Text>
    </View>
  )
  return (
    <OrderCard orderID={order.orderID} end={status}>
      <PickupLine {...order} />
      <RouteLines {...order} />
      <Divider />
      {order.type === 'packet' ? <BoxLines {...order} /> : <TruckBlock order={order} />}
    </OrderCard>
  )
})

const styles = StyleSheet.create({
  pill: {
    paddingVertical: 2,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: colors.PRIMARY_GREEN,
    borderRadius: 14,
  },
})
