import { useRef } from 'react'
import { View } from 'react-native'
import { config } from '#/core/config'
import { t } from '#/core/translations'
import { useLeavePageQuestion } from '#/payments/hostedPages/useLeavePageQuestion'
import { WebPage } from '#/platform/WebPage'
import { Loader } from '#/ui/Loader'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Text } from '#/ui/Text'

/** How long the customer sees what the page says at its end. */
export const timeToRead = 2000

type HostedPageProps<Result> = {
  /** The route's parameters; a route opened without any has no page to show. */
  params: { paymentLink: string } | undefined
  title: string
  onResult: (result: Result) => void
}

/**
 * A page of the payment service, which ends with one message to the app. While the customer reads what it says then,
 * nothing else leads away from it: the result would be lost.
 */
export function HostedPage<Result extends object>({ params, title, onResult }: HostedPageProps<Result>) {
  const isEnded = useRef(false)
  useLeavePageQuestion(() => isEnded.current)

  if (!params) {
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <Text variant="heading">{t('Sorry_try_again_later')}</Text>
      </View>
    )
  }
  if (!params.paymentLink) return <Loader />

  const read = (text: string, from: string) => {
    // The bank's own pages lie in between, and may lead anywhere.
    const canReport = [params.paymentLink, config.BASE_API_PAYMENT].some((page) => isOfSite(page, from))
    const result = canReport && resultIn(text)
    if (!result || isEnded.current) return
    isEnded.current = true
    onResult(result as Result)
  }
  return <WebPage url={params.paymentLink} title={title} loading={<LoadingIndicator />} onMessage={read} />
}

const isOfSite = (page: string, address: string) => `${address}/`.startsWith(`${new URL(page).origin}/`)

/** Only a record is a result; whatever else a page posts is not meant for the app. */
function resultIn(text: string): object | undefined {
  try {
    const result = JSON.parse(text)
    return result instanceof Object && !Array.isArray(result) ? result : undefined
  } catch {
    return undefined
  }
}
