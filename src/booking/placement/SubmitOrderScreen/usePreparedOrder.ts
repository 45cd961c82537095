import { useCallback, useEffect, useRef } from 'react'
import type { BookingDraft } from '#/booking/draft'
import { useCloseElsewhere } from '#/core/navigation'
import { same } from '#/core/records'
import { dispatch, getState, preparedOrderInPaymentAction, useStore } from '#/core/store'

/**
 * What a partner has prepared may stand open in another tab as well. While it is being paid in one of them, also at the
 * bank, no other pays it; once it is placed it is gone from all of them.
 */
export function usePreparedOrder(orderID: string | undefined) {
  const isPaying = useStore((state) => same(orderID, state.preparedOrderInPayment))
  const isMine = useRef(false)
  const closeElsewhere = useCloseElsewhere()

  const take = () => {
    if (!orderID) return true
    if (same(getState().preparedOrderInPayment, orderID)) return false
    isMine.current = true
    dispatch(preparedOrderInPaymentAction(orderID))
    return true
  }

  const release = useCallback(() => {
    if (isMine.current) dispatch(preparedOrderInPaymentAction(null))
    isMine.current = false
  }, [])
  useEffect(() => release, [release])

  return {
    isPaying,
    take,
    release,
    close: () => {
      const isIt = ({ orderDetails }: { orderDetails?: BookingDraft } = {}) => same(orderDetails?.orderID, orderID)
      if (orderID) closeElsewhere(({ params }) => isIt(params))
    },
  }
}
