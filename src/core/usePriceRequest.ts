import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { useBusy } from '#/core/useBusy'

/**
 * Asks for the price of what a form holds, then goes on to its payment. While the customer looks at a choice of the form,
 * in a sheet or on a screen of its own, the payment waits. The form calls `giveUpPrice` when a choice has changed.
 */
export function usePriceRequest({ isSheetOpen }: { isSheetOpen: boolean }) {
  const navigation = useNavigation()
  const { key } = useRoute()
  const isFocused = useIsFocused()
  const [isAsking, run, stopAsking] = useBusy()
  /** Goes on to the payment. Set while that waits. */
  const goOn = useRef<() => void>(undefined)
  const [isWaiting, setIsWaiting] = useState(false)

  useEffect(() => {
    // `isFocused` is one step late after the form has opened another screen.
    if (!isWaiting || isSheetOpen || !isFocused || !navigation.isFocused()) return
    setIsWaiting(false)
    goOn.current?.()
  }, [isWaiting, isSheetOpen, isFocused, navigation])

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
      goOn.current = () => onPrice(price)
      setIsWaiting(true)
    })

  const giveUpPrice = useCallback(() => {
    stopAsking()
    goOn.current = undefined
    setIsWaiting(false)
  }, [stopAsking])

  return { isPricing: isAsking || isWaiting, askForPrice, giveUpPrice }
}
