import { useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import { useProfile } from '#/core/store'
import { applePayRow, creditRow, payAtDeliveryRow } from '#/payments/sheet/rows'

/** The ways to pay an order that not every customer has. */
export function usePaymentRows() {
  const profile = useProfile()
  /** Whether the customer may pay at delivery, as the order service says it. */
  const [payAtDelivery, setPayAtDelivery] = useState<{ eligibility?: string; pendingOrders?: number }>({})

  const eligibleForPADOrders = async (userID: string) => {
    const { success, paymentPendingOrders } = await placementApi.getPAD({ userID })
    setPayAtDelivery(success ? { eligibility: success, pendingOrders: paymentPendingOrders } : {})
  }

  const rows = [
    ...payAtDeliveryRow(payAtDelivery.eligibility, payAtDelivery.pendingOrders),
    ...creditRow(profile),
    ...applePayRow(),
  ]
  return { rows, eligibility: payAtDelivery.eligibility, eligibleForPADOrders }
}
