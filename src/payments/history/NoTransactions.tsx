import wallet from '#/assets/images/noTransactions.png'
import { t } from '#/core/translations'
import { PageState } from '#/ui/PageState'

/** Shown if a list of transactions is empty. */
export const NoTransactions = () => (
  <PageState
    picture={wallet}
    heading={t('You_dont_have_any_transactions')}
    text={t('Payments_and_refunds_appear_here')}
  />
)
