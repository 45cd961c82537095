import { useState } from 'react'
import { useParams, useRouteResult, useTabBack } from '#/core/navigation'
import { currentTabAction, dispatch, type State, useStore } from '#/core/store'
import { t } from '#/core/translations'
import CancelledOrderScreen from '#/orders/MyOrderScreen/CancelledOrderScreen'
import CompletedOrderScreen from '#/orders/MyOrderScreen/CompletedOrderScreen'
import CurrentOrderScreen from '#/orders/MyOrderScreen/CurrentOrderScreen'
import RequestedOrderScreen from '#/orders/MyOrderScreen/RequestedOrderScreen'
import { Screen } from '#/ui/Screen'
import { SwipeTabs } from '#/ui/SwipeTabs'

/** The Orders tab, with its four lists. */
export default function MyOrderScreen() {
  const params = useParams('MyOrderScreen')
  const [chosen, setChosen] = useState(params?.index)
  const first = useStore(({ orders }) => (params?.showsLatest ? indexOfLatestOrder(orders) : 0))
  const index = chosen ?? first
  const leave = useTabBack()

  // The home screen opens the current orders. On any other way back the list that was open stays open.
  useRouteResult('MyOrderScreen', ['index'], ({ index }) => {
    if (index === 1) setChosen(1)
    dispatch(currentTabAction(1))
  })

  return (
    <Screen title={t('My_Orders')} onBack={leave} scrolls={false}>
      <SwipeTabs
        index={index}
        onIndexChange={setChosen}
        tabs={[
          { title: t('Requested'), Scene: RequestedOrderScreen },
          { title: t('current'), Scene: CurrentOrderScreen },
          { title: t('completed'), Scene: CompletedOrderScreen },
          { title: t('cancelled'), Scene: CancelledOrderScreen },
        ]}
      />
    </Screen>
  )
}

/** The index of the list that holds the order placed last. Until all lists are loaded it is the first one. */
function indexOfLatestOrder({ requestedOrders, currentOrders, completedOrders }: State['orders']) {
  if (!requestedOrders || !currentOrders || !completedOrders) return 0
  const orders = [requestedOrders[0]?.data[0], currentOrders[0], completedOrders[0]?.data[0]]
  const dates = orders.map((order) => order?.date ?? '')
  return dates.indexOf([...dates].sort().at(-1) ?? '')
}
