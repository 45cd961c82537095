import { useRef } from 'react'
import { DropDownHolder } from '#/core/DropDownHolder'
import { riyals } from '#/core/money'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { getState, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { paymentsApi } from '#/payments/api'
import { withoutWallet } from '#/payments/loaders'
import { usePaying } from '#/payments/usePaying'

type Paying = ReturnType<typeof usePaying>['pay']

/**
 * Pays into the wallet, and leads there. Where nobody told what became of an amount, it may have arrived all the same:
 * the next press looks first, so that it is not added twice.
 */
export function usePayIn(screen: RouteName, onRefused?: (error: string | undefined) => void) {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  /** What the wallet holds if that amount has arrived. */
  const awaited = useRef<number>(undefined)

  const { isPaying, pay } = usePaying(screen, {
    successScreen: 'PaymentScreen',
    onPaid: () => {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      openRoute('PaymentScreen', { isAmountAdded: true })
    },
    onRefused,
  })

  const hasArrived = async () => {
    if (awaited.current === undefined) return false
    const { success } = await withoutWallet(paymentsApi.balanceInWallet({ userID }), { amount: 0 })
    return success?.amount === awaited.current
  }

  const payIn = (amount: number, ...[send, own]: Parameters<Paying>) =>
    pay(async () => {
      if (await hasArrived()) return { success: t('Amount_added_to_your_wallet') }
      awaited.current = riyals(getState().payments.balance, amount)
      const reply = await send()
      if (!reply?.redirectLink) awaited.current = undefined
      return reply
    }, own)

  return { isPaying, payIn }
}
