import { useParams } from '#/core/navigation'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { FinishedDriver } from '#/orders/details/FinishedDriver'
import { askCompleted, useOrder } from '#/orders/details/useOrder'

/** A completed order: its drivers, what they have recorded, and their ratings. */
export default function CompleteOrderDetailsScreen() {
  const { orderID } = useParams('CompleteOrderDetailsScreen')
  return (
    <DetailsPage from={useOrder(orderID, askCompleted)} orderID={orderID}>
      {({ order, offers, progress }) => (
        <>
          {order && (
            <>
              <RouteBlock order={order} />
              {!order.tripID && <InvoiceLink order={order} canSave />}
              <TruckCard order={order} />
              <WorkersCard order={order} />
            </>
          )}
          {offers.map((offer) => (
            <FinishedDriver key={offer.tripCode} isRated offer={offer} order={order} progress={progress} />
          ))}
          <HelpLink />
        </>
      )}
    </DetailsPage>
  )
}
