import { useNavigation } from '@react-navigation/native'
import { type Credit, getCreditDetails } from '#/company/credit'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showRefusal } from '#/core/DropDownHolder'
import { amountText } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'

/**
 * Checks whether a company still owes exactly this amount. A colleague may have paid it meanwhile, or used more credit.
 * In both cases the account summary opens and shows the current amount.
 */
export function useOwed(amount: number) {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()

  const isSame = (credit: Credit) => Number(credit.creditsUsed) === amount
  const seeWhatIsOwed = () => openRoute('AccountSummaryScreen')

  return {
    /** For use before a payment. Shows the reason if the answer is no. It is also no after leaving the screen. */
    isOwed: async () => {
      const { success, error } = await getCreditDetails(customerID())
      if (!navigation.isFocused()) return false
      if (!success) showRefusal(error)
      else if (isSame(success)) return true
      else {
        DropDownHolder.alert('warn', `${t('Used_Credit')}: ${amountText(success.creditsUsed)}`)
        seeWhatIsOwed()
      }
      return false
    },
    /** For use after a payment. Says nothing, since the payment has already shown its result. */
    readAnew: async () => {
      const credit = await ifAnswered(getCreditDetails(customerID()))
      if (credit?.success && !isSame(credit.success) && navigation.isFocused()) seeWhatIsOwed()
    },
  }
}
