import { useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import { customerID } from '#/core/session'
import { useProfile } from '#/core/store'
import { applePayRow, creditRow, payAtDeliveryRow } from '#/payments/sheet/rows'

/** The ways to pay an order that only some customers have. */
export function usePaymentRows() {
  const profile = useProfile()
  /** The answer of the order service whether the customer may pay at delivery. */
  const [payAtDelivery, setPayAtDelivery] = useState<{ eligibility?: string; pendingOrders?: number }>({})

  const eligibleForPADOrders = async () => {
    const { success, paymentPendingOrders } = await placementApi.getPAD({ userID: customerID() })
    setPayAtDelivery(success ? { eligibility: success, pendingOrders: paymentPendingOrders } : {})
  }

  const rows = [
    ...payAtDeliveryRow(payAtDelivery.eligibility, payAtDelivery.pendingOrders),
    ...creditRow(profile),
    ...applePayRow(),
  ]
  return { rows, eligibility: payAtDelivery.eligibility, eligibleForPADOrders }
}
