import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { usePaying } from '#/payments/usePaying'

/** Pays a company's used credit, then opens the account summary. */
export function useCreditPayment(
  screen: 'PayUsedCreditScreen' | 'OTPPayUsedCreditSTCPayScreen',
  onRefused?: (error: string | undefined) => void,
) {
  const openRoute = useOpenRoute()
  return usePaying(screen, {
    purchase: 'credit',
    successScreen: 'AccountSummaryScreen',
    onPaid: ({ success }) => {
      DropDownHolder.alert('success', '', success)
      openRoute('AccountSummaryScreen', { isPaid: true })
    },
    onRefused,
  })
}
