import { useEffect, useEffectEvent } from 'react'
import { useParams, useReturnTo } from '#/core/navigation'
import { t } from '#/core/translations'
import { HostedPage, timeToRead } from '#/payments/hostedPages/HostedPage'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { renewBalance } from '#/payments/loaders'
import { deleteNote } from '#/payments/purchaseNotes'
import { Screen } from '#/ui/Screen'

/** Shows the bank's page for a card payment, and returns its result to the screen that `usePaying` has named. */
export default function CardPaymentsRedirectScreen() {
  const params = useParams('CardPaymentsRedirectScreen')
  const noteID = params?.noteID
  const returnTo = useReturnTo()
  // The note is left only if the phone ends the app, as it may while the customer looks for the code of his bank.
  const onLeave = useEffectEvent(() => {
    if (noteID) void deleteNote(noteID)
    renewBalance()
  })
  useEffect(() => () => onLeave(), [])

  const returnResult = (paymentRes: PaymentResult) => {
    const screen = paymentRes.success ? params?.successScreen : params?.errorScreen
    setTimeout(() => returnTo(screen ?? 'PaymentScreen', { paymentRes }), timeToRead)
  }

  return (
    <Screen scrolls={false} title={t('Payment_Processing')}>
      <HostedPage params={params} title={t('Payment_Processing')} onResult={returnResult} />
    </Screen>
  )
}
