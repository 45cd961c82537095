import { useNavigation } from '@react-navigation/native'
import { getCreditDetails } from '#/company/credit'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { usePaying } from '#/payments/usePaying'

type CreditPayment = {
  /** All that the company has used. */
  amount: number
  onRefused?: (error: string | undefined) => void
}

/**
 * Pays a company's used credit. Where nobody knows what came of it, the credit tells: who no longer owes this amount is
 * led back to what he owes by now, and pays nothing twice.
 */
export function useCreditPayment(
  screen: 'PayUsedCreditScreen' | 'OTPPayUsedCreditSTCPayScreen',
  { amount, onRefused }: CreditPayment,
) {
  const { userID = '' } = useProfile()
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  return usePaying(screen, {
    successScreen: 'AccountSummaryScreen',
    onPaid: ({ success }) => {
      DropDownHolder.alert('success', '', success)
      openRoute('AccountSummaryScreen', { isPaid: true })
    },
    onRefused,
    readAnew: async () => {
      const credit = await ifAnswered(getCreditDetails(userID))
      if (navigation.isFocused() && Number(credit?.success?.creditsUsed) !== amount) openRoute('AccountSummaryScreen')
    },
  })
}
