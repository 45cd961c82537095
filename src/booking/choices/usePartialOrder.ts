import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { bookingApi } from '#/booking/api'
import { ifAnswered } from '#/core/client'
import type { PartialOrder } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { getState } from '#/core/store'

/** If several orders wait, `order` is missing. The customer finds them in the order list. */
type Waiting = { partnerName: string; order?: PartialOrder }

/** The order that a partner has prepared for this customer, if there is one. */
export function usePartialOrder() {
  const [waiting, setWaiting] = useState<Waiting | null>(null)
  const navigation = useNavigation()

  /** Partners prepare orders, so none is prepared for them. */
  const getPartialOrders = async () => {
    const profile = getState().profile ?? {}
    const { userID } = profile
    if (!userID || isBlocked(profile) || profile.registeredAs === 'partner') return
    const reply = await ifAnswered(bookingApi.getPartialOrderDetailsOfAUser({ userID }))
    // After leaving the screen the customer may already have completed the order from the order list.
    if (!reply || !navigation.isFocused()) return
    const { success, partnerName = '' } = reply
    if (typeof success === 'number') setWaiting({ partnerName })
    else setWaiting(isOrder(success) ? { partnerName, order: success } : null)
  }

  return { waiting, getPartialOrders, closePartialOrder: () => setWaiting(null) }
}

const isOrder = (answer: unknown): answer is PartialOrder => answer instanceof Object && 'orderID' in answer
