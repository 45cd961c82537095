import { DropDownHolder } from '#/core/DropDownHolder'
import { riyals } from '#/core/money'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { getState, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { readBalance } from '#/payments/loaders'
import { usePaying } from '#/payments/usePaying'

type Paying = ReturnType<typeof usePaying>['pay']

/**
 * What the wallet holds if an amount has arrived of which nobody told what became of it. All pages of a top-up know it:
 * whoever has gone back for another code may have paid with the first.
 */
let awaited: number | undefined

/** Whoever comes from his wallet has seen what is in it. */
export const beginTopUp = () => {
  awaited = undefined
}

/** Pays into the wallet, and leads there. The next press after a lost answer looks first: no amount is added twice. */
export function usePayIn(screen: RouteName, onRefused?: (error: string | undefined) => void) {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()

  const { isPaying, pay } = usePaying(screen, {
    successScreen: 'PaymentScreen',
    onPaid: () => {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      openRoute('PaymentScreen', { isAmountAdded: true })
    },
    onRefused,
  })

  const payIn = (amount: number, ...[send, own]: Parameters<Paying>) =>
    pay(async () => {
      if (awaited !== undefined) {
        const { success, error } = await readBalance(userID)
        // As long as nobody tells what the wallet holds, nothing more is paid into it.
        if (!success) return { error }
        if (success.amount === awaited) return { success: t('Amount_added_to_your_wallet') }
      }
      awaited = riyals(getState().payments.balance, amount)
      const reply = await send()
      if (!reply?.redirectLink) awaited = undefined
      return reply
    }, own)

  return { isPaying, payIn }
}
