import truck from '#/assets/images/Order/delivery.png'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { useBundle } from '#/orders/details/useBundle'
import { PageState } from '#/ui/PageState'

/** An order that is asked for by its number alone. The service gives it as long as it is open. */
export function useSharedOrder(orderID: string) {
  const bundle = useBundle(orderID, async () => {
    const reply = await orderDetailsApi.shareOrderDetails({ orderID })
    // A refusal says the same as an empty answer: there is no such order any more.
    return reply.success ? reply : { success: [] }
  })
  const isGone = bundle.data !== undefined && !bundle.data.order && bundle.data.offers.length === 0
  return { bundle: isGone ? { ...bundle, data: undefined } : bundle, isGone }
}

export const OrderIsGone = ({ orderID }: { orderID: string }) => (
  <PageState
    picture={truck}
    heading={`${t('Sorry')}\u2002${t('order')} \u00a0# ${orderID}`}
    text={t('has_been_completed_or_cancelled_Please_check_with_the_order_shared_person')}
  />
)
