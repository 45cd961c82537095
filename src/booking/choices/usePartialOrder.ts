import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { bookingApi } from '#/booking/api'
import { ifAnswered } from '#/core/client'
import { afterInterruption } from '#/core/load'
import type { PartialOrder } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { getState } from '#/core/store'
import { useOnceInFront } from '#/ui/useOnceInFront'

/** If several orders wait, `order` is missing. The customer finds them in the order list. */
type Waiting = { partnerName: string; order?: PartialOrder }

/** The order that a partner has prepared for this customer, if there is one: also while the app was in the background. */
export function usePartialOrder() {
  const [waiting, setWaiting] = useState<Waiting | null>(null)
  const { onceInFront, forget } = useOnceInFront()
  /** The order that the customer has been told of, or the number of several. He is told once. */
  const told = useRef<string | number>(undefined)

  /** Partners prepare orders, so none is prepared for them. */
  const getPartialOrders = async () => {
    const profile = getState().profile ?? {}
    const { userID } = profile
    if (!userID || isBlocked(profile) || profile.registeredAs === 'partner') return
    const reply = await ifAnswered(bookingApi.getPartialOrderDetailsOfAUser({ userID }))
    const { success, partnerName = '' } = reply ?? {}
    const order = isOrder(success) ? success : undefined
    if (!order && typeof success !== 'number') return
    const news = order?.orderID ?? Number(success)
    if (news === told.current) return
    onceInFront((hasLeft) => {
      // Meanwhile the customer may have completed the order from the order list.
      if (hasLeft) return void getPartialOrders()
      told.current = news
      setWaiting({ partnerName, order })
    })
  }
  const readAgain = useEffectEvent(() => void getPartialOrders())
  useEffect(() => afterInterruption(() => readAgain()), [])

  const closePartialOrder = () => {
    forget()
    setWaiting(null)
  }

  return { waiting, getPartialOrders, closePartialOrder }
}

const isOrder = (answer: unknown): answer is PartialOrder => answer instanceof Object && 'orderID' in answer
