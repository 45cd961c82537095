import { DropDownHolder } from '#/core/DropDownHolder'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { paymentsApi, type WalletTransaction } from '#/payments/api'
import { withoutWallet } from '#/payments/loaders'
import { factsOf, payOnce } from '#/payments/payOnce'
import { usePaying } from '#/payments/usePaying'

type Added = Awaited<ReturnType<typeof paymentsApi.addToWallet>>

/** Pays into the wallet, and leads there. No amount is added twice because an answer was lost. */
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

  const topUp = (amount: number) => ({ kind: 'top-up', details: factsOf(Number(amount)) })

  const addOnce = (amount: number, send: () => Promise<Added>) =>
    payOnce(
      {
        goods: topUp(amount),
        list: () => withoutWallet(paymentsApi.walletHistory({ userID }), []),
        idOf: ({ transactionID, date }: WalletTransaction) => `${transactionID} ${date}`,
        goodsOf: (one) => (one.type === 'WALLET-TOPUP-BY-USER' ? topUp(one.amount) : undefined),
        success: t('Amount_added_to_your_wallet'),
      },
      send,
    )

  return { isPaying, pay, addOnce }
}
