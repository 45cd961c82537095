import { useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { useBusy } from '#/core/useBusy'
import { useOnceInFront } from '#/ui/useOnceInFront'

/**
 * Asks for the price of what a form holds, then goes on to its payment. While the customer looks at a choice of the form,
 * in a sheet or on a screen of its own, the payment waits. The form calls `giveUpPrice` when a choice has changed.
 */
export function usePriceRequest() {
  const navigation = useNavigation()
  const { key } = useRoute()
  const [isAsking, run, stopAsking] = useBusy()
  const { isWaiting, onceInFront, forget } = useOnceInFront()

  /** Whether the customer has gone to another tab. A screen that the form has opened lies over it in the same stack. */
  const hasLeft = () => {
    const { routes = [], index = 0 } = navigation.getState() ?? {}
    return routes[index]?.key === key && !navigation.isFocused()
  }

  const askForPrice = <Price>(ask: () => Promise<ApiReply<Price>>, onPrice: (price: Price) => void) =>
    run(async (isWanted) => {
      const reply = await ifAnswered(ask())
      if (!isWanted() || hasLeft()) return
      if (!reply) return showServerIssue()
      const { success: price, error } = reply
      if (!price) return showError(error)
      onceInFront(() => onPrice(price))
    })

  const giveUpPrice = useCallback(() => {
    stopAsking()
    forget()
  }, [stopAsking, forget])

  return { isPricing: isAsking || isWaiting, askForPrice, giveUpPrice }
}
