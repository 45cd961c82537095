import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { InvoiceLink, RouteBlock, TruckCard } from '#/orders/details/blocks'
import { FinishedDriver } from '#/orders/details/FinishedDriver'
import { LoadedOrder } from '#/orders/details/LoadedOrder'
import { useOrder } from '#/orders/details/useOrder'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A completed truck order from a company's statement. Any employee may have booked it. */
export default function OrderSummaryScreen() {
  const { orderID } = useParams('OrderSummaryScreen')
  const completed = useOrder(orderID, orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany)
  return (
    <Screen
      title={t('order_details')}
      headerEnd={<Text ltr color={colors.WHITE_COLOR}>{`# ${orderID}`}</Text>}
      style={{ gap: 12 }}
    >
      <LoadedOrder from={completed} orderID={orderID}>
        {({ order, offers, progress }) => (
          <>
            {order && (
              <>
                <RouteBlock order={order} />
                <InvoiceLink order={order} canSave />
                <TruckCard order={order} />
              </>
            )}
            {offers.map((offer) => (
              <FinishedDriver key={offer.tripCode} offer={offer} order={order} progress={progress} />
            ))}
          </>
        )}
      </LoadedOrder>
    </Screen>
  )
}
