import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import type { WebPageProps } from '#/platform/types'
import { WebPage } from '#/platform/WebPage'
import { Loader } from '#/ui/Loader'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Failed } from '#/ui/PageState'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

type LinkedPageProps = Omit<WebPageProps, 'url' | 'loading' | 'failed'> & {
  /** The parameters of the payment route. Without them an apology is shown. */
  params: { paymentLink?: string } | undefined
}

/** Shows the web page whose address stands in the parameters of a payment route. */
export function LinkedPage({ params, ...page }: LinkedPageProps) {
  if (!params) {
    return (
      <View style={styles.sorry}>
        <Text variant="heading" align="center">
          {t('Sorry_try_again_later')}
        </Text>
      </View>
    )
  }
  if (!params.paymentLink) return <Loader />
  return <WebPage {...page} url={params.paymentLink} loading={<LoadingIndicator />} failed={Failed} />
}

const styles = StyleSheet.create({
  sorry: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: edge },
})
