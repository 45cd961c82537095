import { SitePage } from '#/account/SitePage'
import { t } from '#/core/translations'

export default function TermsScreen() {
  return <SitePage name="terms" title={t('Terms_of_use')} />
}
