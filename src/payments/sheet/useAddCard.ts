import { buildUrl } from '#/core/client'
import { config } from '#/core/config'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useCardPageResult } from '#/payments/hostedPages/useCardPageResult'
import { forgetCards } from '#/payments/loaders'
import { dialog } from '#/platform/dialog'

type AddCardOptions = {
  /** Parameters of its own that the screen needs again after the return. */
  returnParams?: object
  /** Back from the page, with a new card or, once the customer knows why, without one: show the payment sheet. */
  onReturn: (message: string) => void
  /** In place of the alert that no card was added; `onReturn` is not called then. */
  onRefused?: (message: string) => void
}

/** The way to the page that takes a new card, and back to this screen. */
export function useAddCard(fromScreen: RouteName, options: AddCardOptions) {
  const { returnParams, onReturn, onRefused } = options
  const { userID = '', email = '' } = useProfile()
  const openRoute = useOpenRoute()

  useCardPageResult('isCardAdded', (isCardAdded) => {
    if (!isCardAdded) return
    const { status, message } = isCardAdded
    if (status === 'Success') {
      forgetCards()
      onReturn(message)
    } else if (onRefused) onRefused(message)
    else dialog(t('Note'), message, [{ text: t('ok'), onPress: () => onReturn(message) }])
  })

  const paymentLink = buildUrl(config.BASE_API_PAYMENT, '/getCardTemplateV2', Object.entries({ userID, email }))
  return () => openRoute('AddCardRedirectScreen', { paymentLink, fromScreen, returnParams })
}
