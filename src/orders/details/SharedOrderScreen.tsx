import { View } from 'react-native'
import { useParams } from '#/core/navigation'
import { InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { SharedDriver } from '#/orders/details/SharedDriver'
import { useSharedOrder } from '#/orders/details/useSharedOrder'
import { Rows } from '#/ui/list/Rows'

/** An order that somebody has shared by a link. The key starts the page anew for another link. */
export default function SharedOrderScreen() {
  const { orderID } = useParams('SharedOrderScreen')
  return <SharedOrder key={orderID} orderID={orderID} />
}

function SharedOrder({ orderID }: { orderID: string }) {
  const { bundle, isGone } = useSharedOrder(orderID)
  return (
    <DetailsPage from={bundle} order={{ orderID }}>
      {({ order, offers, progress }) => (
        <>
          {isGone && <OrderIsGone orderID={orderID} />}
          <Rows>
            {order && (
              <View style={{ gap: 12 }}>
                <RouteBlock order={order} />
                <InvoiceLink order={order} />
                <TruckCard order={order} />
                <WorkersCard order={order} />
              </View>
            )}
            {offers.map((offer) => (
              <SharedDriver key={offer.tripCode} offer={offer} order={order} progress={progress} />
            ))}
          </Rows>
        </>
      )}
    </DetailsPage>
  )
}
