import { useOwed } from '#/company/useOwed'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { usePaying } from '#/payments/usePaying'

type CreditPayment = {
  /** All the credit that the company has used. */
  amount: number
  onRefused?: (error: string | undefined) => void
}

/** Pays a company's used credit. Checks first that it is still owed, so that two employees cannot both pay it. */
export function useCreditPayment(
  screen: 'PayUsedCreditScreen' | 'OTPPayUsedCreditSTCPayScreen',
  { amount, onRefused }: CreditPayment,
) {
  const openRoute = useOpenRoute()
  const { isOwed, readAnew } = useOwed(amount)
  return usePaying(screen, {
    check: isOwed,
    successScreen: 'AccountSummaryScreen',
    onPaid: ({ success }) => {
      DropDownHolder.alert('success', '', success)
      openRoute('AccountSummaryScreen', { isPaid: true })
    },
    onRefused,
    readAnew,
  })
}
