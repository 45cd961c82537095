import { useRef } from 'react'
import { buildUrl } from '#/core/client'
import { config } from '#/core/config'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useCardPageResult } from '#/payments/hostedPages/useCardPageResult'
import { getCardsList, renewCards } from '#/payments/loaders'
import { dialog } from '#/platform/dialog'

type AddCardOptions = {
  /** Called after a card was added, or after the customer has closed the message that none was. */
  onReturn: (message: string) => void
  /** Called if no card was added, instead of showing a message. `onReturn` is not called then. */
  onRefused?: (message: string) => void
}

/** Returns a function that opens the page for a new card, and handles the return from there to this screen. */
export function useAddCard(fromScreen: RouteName, { onReturn, onRefused }: AddCardOptions) {
  const { email = '' } = useProfile()
  const openRoute = useOpenRoute()
  const isAtPage = useRef(false)

  useCardPageResult('isCardAdded', (isCardAdded) => {
    const wasAtPage = isAtPage.current
    isAtPage.current = false
    if (!isCardAdded) {
      // The customer has left the page, perhaps just as his card was saved.
      if (wasAtPage) void getCardsList()
      return
    }
    const { status, message } = isCardAdded
    if (status === 'Success') {
      renewCards()
      onReturn(message)
    } else if (onRefused) onRefused(message)
    else dialog(t('Note'), message, [{ text: t('ok'), onPress: () => onReturn(message) }])
  })

  return () => {
    isAtPage.current = true
    const customer = { userID: customerID(), email }
    const paymentLink = buildUrl(config.BASE_API_PAYMENT, '/getCardTemplateV2', Object.entries(customer))
    openRoute('AddCardRedirectScreen', { paymentLink, fromScreen })
  }
}
