import { sitePage } from '#/account/sitePage'
import { useGoBack } from '#/core/navigation'
import { t } from '#/core/translations'
import { WebPage } from '#/platform/WebPage'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

export default function TermsScreen() {
  const goBack = useGoBack()
  return (
    <Screen scrolls={false} header={<MainBackButtonHeader title={t('Terms_of_use')} onPress={goBack} />}>
      <WebPage url={sitePage('terms')} title={t('Terms_of_use')} />
    </Screen>
  )
}
