import { config } from '#/core/config'
import { useAfterInterruption } from '#/core/screen'
import { language } from '#/core/translations'
import { WebPage } from '#/platform/WebPage'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Failed } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** Shows a page of the company's web site. The site has no Urdu version, so Urdu gets the Arabic one. */
export function SitePage({ name, title }: { name: 'terms' | 'privacy'; title: string }) {
  const folder = config.ENVIRONMENT === 'qa' ? '/OrderPlacingQA' : ''
  const file = language() === 'en' ? `${name}.php?lang=en` : `${name}-arabic.php`
  return (
    <Screen scrolls={false} title={title}>
      <WebPage
        url={`${config.WEB_SITE}${folder}/${file}`}
        title={title}
        loading={<LoadingIndicator />}
        failed={LostPage}
      />
    </Screen>
  )
}

/**
 * Loads the page again once the app or the connection is back. A bank's page must not do so: it could send a payment
 * twice.
 */
function LostPage({ onRetry }: { onRetry: () => void }) {
  useAfterInterruption(onRetry)
  return <Failed onRetry={onRetry} />
}
