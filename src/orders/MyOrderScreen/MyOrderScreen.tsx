import { useEffect, useEffectEvent, useState } from 'react'
import { useParams, useRouteResult, useTabBack } from '#/core/navigation'
import { currentTabAction, dispatch, getState } from '#/core/store'
import { t } from '#/core/translations'
import { getCompletedOrders, getCurrentOrders, getRequestedOrders } from '#/orders/loaders'
import CancelledOrderScreen from '#/orders/MyOrderScreen/CancelledOrderScreen'
import CompletedOrderScreen from '#/orders/MyOrderScreen/CompletedOrderScreen'
import CurrentOrderScreen from '#/orders/MyOrderScreen/CurrentOrderScreen'
import RequestedOrderScreen from '#/orders/MyOrderScreen/RequestedOrderScreen'
import { Waiting } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { SwipeTabs } from '#/ui/SwipeTabs'

/** The Orders tab, with its four lists. */
export default function MyOrderScreen() {
  const params = useParams('MyOrderScreen')
  const [index, setIndex] = useState(params?.showsLatest ? undefined : (params?.index ?? 0))
  const leave = useTabBack()

  // The home screen opens the current orders. On any other way back the list that was open stays open.
  useRouteResult('MyOrderScreen', ['index'], ({ index }) => {
    if (index === 1) setIndex(1)
    dispatch(currentTabAction(1))
  })

  // The tab with the latest order is chosen before the lists are shown, since an open tab must not change by itself. On a
  // slow connection the customer does not wait for that: he gets the first tab, and can look into the others.
  const onOpen = useEffectEvent(async () => {
    if (index !== undefined) return
    const latest = await Promise.race([findLatestOrder(), new Promise<0>((resolve) => setTimeout(resolve, 4000, 0))])
    setIndex((chosen) => chosen ?? latest)
  })
  useEffect(() => void onOpen(), [])

  return (
    <Screen title={t('My_Orders')} onBack={leave} scrolls={false}>
      {index === undefined ? (
        <Waiting />
      ) : (
        <SwipeTabs
          index={index}
          onIndexChange={setIndex}
          tabs={[
            { title: t('Requested'), Scene: RequestedOrderScreen },
            { title: t('current'), Scene: CurrentOrderScreen },
            { title: t('completed'), Scene: CompletedOrderScreen },
            { title: t('cancelled'), Scene: CancelledOrderScreen },
          ]}
        />
      )}
    </Screen>
  )
}

/** Loads the lists, and returns the index of the one that holds the order placed last. */
async function findLatestOrder() {
  await Promise.all([getRequestedOrders(), getCurrentOrders(), getCompletedOrders()])
  const { requestedOrders, currentOrders, completedOrders } = getState().orders
  const orders = [requestedOrders?.[0]?.data[0], currentOrders?.[0], completedOrders?.[0]?.data[0]]
  const dates = orders.map((order) => order?.date ?? '')
  return dates.indexOf([...dates].sort().at(-1) ?? '')
}
