import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { InvoiceLink, RouteBlock, TruckCard } from '#/orders/details/blocks'
import { readBundle } from '#/orders/details/bundle'
import { FinishedDriver } from '#/orders/details/FinishedDriver'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A completed truck order from a company's statement. Any employee may have booked it. */
export default function OrderSummaryScreen() {
  const { orderID } = useParams('OrderSummaryScreen')
  const completed = useLoad(
    () => orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany({ userID: customerID(), orderID }),
    { of: orderID },
  )
  const { order, offers, progress } = readBundle(completed.data ?? [])
  return (
    <Screen
      title={t('order_details')}
      headerEnd={<Text ltr color={colors.WHITE_COLOR}>{`# ${orderID}`}</Text>}
      style={{ gap: 12 }}
    >
      <Loaded from={completed}>
        {() => (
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
