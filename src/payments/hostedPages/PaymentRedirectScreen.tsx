import { useParams, useReturnTo, useStayOnScreen } from '#/core/navigation'
import { t } from '#/core/translations'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { dialog } from '#/platform/dialog'
import { Screen } from '#/ui/Screen'

/** A top-up on the web page of an older payment service. The address of its last page tells the result. */
export default function PaymentRedirectScreen() {
  const params = useParams('PaymentRedirectScreen')
  const returnTo = useReturnTo()
  useStayOnScreen(!!params?.paymentLink, () =>
    dialog(t('Note'), t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'), [
      { text: t('ok') },
    ]),
  )

  const readResult = ({ url, title, loading }: { url: string; title: string; loading: boolean }) => {
    if (loading) return
    const leadsTo = (path: string) => title.includes(path) || url.includes(path)
    if (leadsTo('/api/v1/payments/paypalIntegration/addAmountToWallet')) {
      returnTo('PaymentScreen', { paymentRes: { success: 'Amount added to wallet successfully' } })
    } else if (leadsTo('/executeFailedPaymentToWallet') || title === 'Error') {
      const error = t('Your_transaction_is_cancelled_for_some_reasons_Please_try_again_later')
      returnTo('PaymentScreen', { paymentRes: { error } })
    }
  }

  return (
    <Screen scrolls={false} title={params ? undefined : t('Payment')}>
      <LinkedPage params={params} title={t('Payment')} onNavigate={readResult} />
    </Screen>
  )
}
