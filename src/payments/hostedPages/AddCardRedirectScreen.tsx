import { useGoBack, useParams, useReturnTo } from '#/core/navigation'
import { t } from '#/core/translations'
import { HostedPage, timeToRead } from '#/payments/hostedPages/HostedPage'
import type { CardResult } from '#/payments/hostedPages/results'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

const added: CardResult = { message: 'Card added successfully', status: 'Success' }
const notAdded: CardResult = { message: 'Card is not addded. Please try again later', status: 'Error' }

/** Shows the page for a new card, and returns its result to the screen that has opened it. */
export default function AddCardRedirectScreen() {
  const params = useParams('AddCardRedirectScreen')
  const returnTo = useReturnTo()
  const goBack = useGoBack()

  const returnResult = ({ success }: { success?: unknown }) => {
    const isCardAdded = success ? added : notAdded
    const goBackWithResult = () => returnTo(params?.fromScreen ?? 'PaymentScreen', { isCardAdded })
    if (success) setTimeout(goBackWithResult, timeToRead)
    else goBackWithResult()
  }

  return (
    <Screen scrolls={false} header={<MainBackButtonHeader title={t('Add_Card')} onPress={goBack} />}>
      <HostedPage params={params} title={t('Add_Card')} onResult={returnResult} />
    </Screen>
  )
}
