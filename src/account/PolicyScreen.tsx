import { accountApi } from '#/account/api'
import { SitePage } from '#/account/SitePage'
import { useLoad } from '#/core/screen'
import { useProfile } from '#/core/store'
import { language, t } from '#/core/translations'

const serviceLanguages = { en: 'eng', ara: 'ar', urd: 'urdu' } as const

export default function PolicyScreen() {
  const role = useProfile().registeredAs === 'company' ? 'company' : 'user'
  // The policy itself is on the web site. This request only shows an error if the service has none for this customer.
  useLoad(() => accountApi.privacyPolicy({ role, language: serviceLanguages[language()] }))
  return <SitePage name="privacy" title={t('Policy_and_security')} />
}
