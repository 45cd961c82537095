import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { HostedPage, timeToRead } from '#/payments/hostedPages/HostedPage'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

export default function CardPaymentsRedirectScreen() {
  const params = useParams('CardPaymentsRedirectScreen')
  const openRoute = useOpenRoute()
  const goBack = useGoBack()

  const paymentStatus = (paymentRes: PaymentResult) => {
    const screen = paymentRes.success ? params?.successScreen : params?.errorScreen
    setTimeout(() => openRoute(screen ?? 'PaymentScreen', { paymentRes } as never), timeToRead)
  }

  const header = <MainBackButtonHeader title={t('Payment_Processing')} onPress={goBack} />
  return (
    <Screen scrolls={false} header={params?.paymentLink && header}>
      <HostedPage params={params} title={t('Payment_Processing')} onResult={paymentStatus} />
    </Screen>
  )
}
