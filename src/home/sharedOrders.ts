import { useEffect } from 'react'
import { openInFront } from '#/core/navigation'
import { sharedOrderId } from '#/home/links'

/** A shared order is shown inside the signed-in trees: until the customer is there, his last link waits for him. */
let waiting: string | undefined
let openTrees = 0

/** Opens the order that somebody shares by a link. */
export function openSharedOrder(link: string) {
  waiting = sharedOrderId(link) ?? waiting
  openWaiting()
}

function openWaiting() {
  if (waiting === undefined || openTrees === 0) return
  openInFront('SharedOrderScreen', { orderID: waiting })
  waiting = undefined
}

/** For whatever can show a shared order. */
export function useSharedOrders() {
  useEffect(() => {
    openTrees += 1
    // The navigators below are ready once this has run.
    const opening = setTimeout(openWaiting)
    return () => {
      openTrees -= 1
      clearTimeout(opening)
    }
  }, [])
}
