import { useParams } from '#/core/navigation'
import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import type { OrderBundle } from '#/orders/details/bundle'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { FinishedDriver } from '#/orders/details/FinishedDriver'
import { useBundle } from '#/orders/details/useBundle'

/** A completed order: its drivers, what they have recorded, and their ratings. */
export default function CompleteOrderDetailsScreen() {
  const { orderID } = useParams('CompleteOrderDetailsScreen')
  const bundle = useBundle(orderID, () =>
    orderDetailsApi.specificCompletedOrderOfSpecificUser({ userID: customerID(), orderID }),
  )
  return (
    <DetailsPage from={bundle} order={bundle.data?.order}>
      {(data) => <CompletedOrder {...data} />}
    </DetailsPage>
  )
}

export const CompletedOrder = ({ order, offers, progress }: OrderBundle) => (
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
)
