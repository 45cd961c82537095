import { useEffect } from 'react'
import { useParams, useReturnTo } from '#/core/navigation'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { HostedPage, timeToRead } from '#/payments/hostedPages/HostedPage'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { renewBalance } from '#/payments/loaders'
import { deleteNote } from '#/payments/purchaseNotes'
import { Screen } from '#/ui/Screen'

/** Shows the bank's page for a card payment, and returns its result to the screen that `usePaying` has named. */
export default function CardPaymentsRedirectScreen() {
  const params = useParams('CardPaymentsRedirectScreen')
  const returnTo = useReturnTo()
  // Without a result, the bank may have agreed all the same: the note on the purchase stays, and the balance is read anew.
  useEffect(() => () => void (signedInUser() && renewBalance()), [])

  const returnResult = (paymentRes: PaymentResult) => {
    if (params?.noteID && (paymentRes.success || paymentRes.error)) void deleteNote(params.noteID)
    const screen = paymentRes.success ? params?.successScreen : params?.errorScreen
    setTimeout(() => returnTo(screen ?? 'PaymentScreen', { paymentRes }), timeToRead)
  }

  return (
    <Screen scrolls={false} title={t('Payment_Processing')}>
      <HostedPage params={params} title={t('Payment_Processing')} onResult={returnResult} />
    </Screen>
  )
}
