import { useEffect, useEffectEvent } from 'react'
import { accountApi } from '#/account/api'
import { sitePage } from '#/account/sitePage'
import { ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { useProfile } from '#/core/store'
import { language, t } from '#/core/translations'
import { WebPage } from '#/platform/WebPage'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Failed } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

const serviceLanguages = { en: 'eng', ara: 'ar', urd: 'urdu' } as const

export default function PolicyScreen() {
  const { registeredAs } = useProfile()

  /** The web site shows the policy; the service only says whether there is one for this customer. */
  const getPolicy = useEffectEvent(async () => {
    const role = registeredAs === 'company' ? 'company' : 'user'
    const reply = await ifAnswered(accountApi.privacyPolicy({ role, language: serviceLanguages[language()] }))
    if (reply?.error) showError(reply.error)
  })
  useEffect(() => void getPolicy(), [])

  return (
    <Screen scrolls={false} title={t('Policy_and_security')}>
      <WebPage
        url={sitePage('privacy')}
        title={t('Policy_and_security')}
        loading={<LoadingIndicator />}
        failed={Failed}
      />
    </Screen>
  )
}
