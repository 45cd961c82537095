import { sitePage } from '#/account/sitePage'
import { t } from '#/core/translations'
import { WebPage } from '#/platform/WebPage'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Failed } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

export default function TermsScreen() {
  return (
    <Screen scrolls={false} title={t('Terms_of_use')}>
      <WebPage url={sitePage('terms')} title={t('Terms_of_use')} loading={<LoadingIndicator />} failed={Failed} />
    </Screen>
  )
}
