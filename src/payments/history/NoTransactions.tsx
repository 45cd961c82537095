import wallet from '#/assets/images/noTransactions.png'
import { t } from '#/core/translations'
import { PageState } from '#/ui/PageState'

/** In place of an empty list of transactions. */
export const NoTransactions = () => (
  <PageState
    picture={wallet}
    heading={t('You_dont_have_any_transactions')}
    text={t('Payments_and_refunds_appear_here')}
  />
)
