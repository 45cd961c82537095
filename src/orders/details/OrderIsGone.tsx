import truck from '#/assets/images/Order/delivery.png'
import { t } from '#/core/translations'
import { PageState } from '#/ui/PageState'

/** In place of an order that is no longer open, and of which no more is to be seen. */
export const OrderIsGone = ({ orderID }: { orderID: string }) => (
  <PageState
    picture={truck}
    heading={`${t('Sorry')}\u2002${t('order')} \u00a0# ${orderID}`}
    text={t('has_been_completed_or_cancelled_Please_check_with_the_order_shared_person')}
  />
)
