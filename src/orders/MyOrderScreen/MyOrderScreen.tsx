import { useState } from 'react'
import { useParams, useRouteResult, useTabBack } from '#/core/navigation'
import { currentTabAction, dispatch } from '#/core/store'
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
  const [index, setIndex] = useState(params?.index ?? 0)
  const leave = useTabBack()

  // The home screen opens the current orders. On any other way back the list that was open stays open.
  useRouteResult('MyOrderScreen', ['index'], ({ index }) => {
    if (index === 1) setIndex(1)
    dispatch(currentTabAction(1))
  })

  return (
    <Screen title={t('My_Orders')} onBack={leave} scrolls={false}>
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
    </Screen>
  )
}
