import { useEffect } from 'react'
import { openInFront } from '#/core/navigation'
import { sharedOrderId } from '#/home/links'

/** The order of the last link that has not been opened yet. A shared order can only be shown after signing in. */
let waiting: string | undefined
let openTrees = 0

/** Opens the order from a link that somebody has shared. */
export function openSharedOrder(link: string) {
  waiting = sharedOrderId(link) ?? waiting
  openWaiting()
}

function openWaiting() {
  if (waiting === undefined || openTrees === 0) return
  openInFront('SharedOrderScreen', { orderID: waiting })
  waiting = undefined
}

/** For the navigators that can show a shared order. */
export function useSharedOrders() {
  useEffect(() => {
    openTrees += 1
    // The inner navigators are only ready after this effect.
    const opening = setTimeout(openWaiting)
    return () => {
      openTrees -= 1
      clearTimeout(opening)
    }
  }, [])
}
