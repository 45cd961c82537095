import truck from '#/assets/images/Order/delivery.png'
import { t } from '#/core/translations'
import { PageState } from '#/ui/PageState'

/** Shown instead of an order that has been completed or cancelled. */
export const OrderIsGone = ({ orderID }: { orderID: string }) => (
  <PageState
    picture={truck}
    heading={`${t('Sorry')}\u2002${t('order')} \u00a0# ${orderID}`}
    text={t('has_been_completed_or_cancelled_Please_check_with_the_order_shared_person')}
  />
)
