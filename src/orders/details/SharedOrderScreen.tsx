import { View } from 'react-native'
import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { orderDetailsApi } from '#/orders/api'
import { InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { readBundle } from '#/orders/details/bundle'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { SharedDriver } from '#/orders/details/SharedDriver'
import { useOrderNews } from '#/orders/details/useOrderNews'

/** An order that somebody has shared by a link. Another link can open it in the same page. */
export default function SharedOrderScreen() {
  const { orderID } = useParams('SharedOrderScreen')
  const shared = useLoad(
    async () => {
      // Everybody may read an open order by its number. A refusal means the same as an empty answer: it is over.
      const { success = [] } = await orderDetailsApi.shareOrderDetails({ orderID })
      return { success: readBundle(success) }
    },
    { of: orderID, onReturn: true },
  )
  // Live events reach only the people whose order it is. They too may follow it by its link.
  useOrderNews(orderID, shared.catchUp)
  return (
    <DetailsPage from={shared} orderID={orderID}>
      {({ order, offers, progress }) => (
        <>
          {order && (
            <View style={{ gap: 12 }}>
              <RouteBlock order={order} />
              <InvoiceLink order={order} />
              <TruckCard hasPayment order={order} />
              <WorkersCard order={order} />
            </View>
          )}
          {offers.map((offer) => (
            <SharedDriver key={offer.tripCode} offer={offer} order={order} progress={progress} />
          ))}
        </>
      )}
    </DetailsPage>
  )
}
