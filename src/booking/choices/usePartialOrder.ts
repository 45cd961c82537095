import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { bookingApi } from '#/booking/api'
import { ifAnswered } from '#/core/client'
import type { PartialOrder } from '#/core/records'
import { getState } from '#/core/store'

/** `order` is missing where several wait: the customer finds them in his list. */
type Waiting = { partnerName: string; order?: PartialOrder }

/** What a partner has prepared for this customer, if anything. */
export function usePartialOrder() {
  const [waiting, setWaiting] = useState<Waiting | null>(null)
  const navigation = useNavigation()

  /** A partner prepares orders, and gets none. */
  const getPartialOrders = async () => {
    const { userID, status, registeredAs } = getState().profile ?? {}
    if (!userID || status !== 'active' || registeredAs === 'partner') return
    const reply = await ifAnswered(bookingApi.getPartialOrderDetailsOfAUser({ userID }))
    // Who has gone elsewhere finds it in his list: he may have completed it by now.
    if (!reply || !navigation.isFocused()) return
    const { success, partnerName = '' } = reply
    if (typeof success === 'number') setWaiting({ partnerName })
    else setWaiting(success && isOrder(success) ? { partnerName, order: success } : null)
  }

  return { waiting, getPartialOrders, closePartialOrder: () => setWaiting(null) }
}

const isOrder = (answer: PartialOrder | Record<string, never>): answer is PartialOrder => 'orderID' in answer
