import { useParams } from '#/core/navigation'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { InvoiceLink, RouteBlock, TruckCard } from '#/orders/details/blocks'
import { FinishedDriver } from '#/orders/details/FinishedDriver'
import { useBundle } from '#/orders/details/useBundle'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A completed truck order from a company's statement. Any employee may have booked it. */
export default function OrderSummaryScreen() {
  const { orderID } = useParams('OrderSummaryScreen')
  const getOrderDetails = () =>
    orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany({ userID: customerID(), orderID })
  const bundle = useBundle(orderID, getOrderDetails)
  return (
    <Screen
      title={t('order_details')}
      headerEnd={<Text ltr color={colors.WHITE_COLOR}>{`# ${orderID}`}</Text>}
      style={{ gap: 12 }}
    >
      <Loaded from={bundle}>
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
      </Loaded>
    </Screen>
  )
}
