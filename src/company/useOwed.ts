import { useNavigation } from '@react-navigation/native'
import { type Credit, getCreditDetails } from '#/company/credit'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showRefusal } from '#/core/DropDownHolder'
import { amountText } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'

/**
 * While somebody pays what his company has used, a colleague may pay it too, or use more. Whoever does not owe exactly
 * this amount any more is led back to what he owes by now.
 */
export function useOwed(amount: number) {
  const { userID = '' } = useProfile()
  const navigation = useNavigation()
  const openRoute = useOpenRoute()

  const isSame = (credit: Credit) => Number(credit.creditsUsed) === amount
  const seeWhatIsOwed = () => openRoute('AccountSummaryScreen')

  return {
    /** Asked before anything is paid. Who hears no says why; who has left meanwhile pays nothing. */
    isOwed: async () => {
      const { success, error } = await getCreditDetails(userID)
      if (!navigation.isFocused()) return false
      if (!success) showRefusal(error)
      else if (isSame(success)) return true
      else {
        DropDownHolder.alert('warn', `${t('Used_Credit')}: ${amountText(success.creditsUsed)}`)
        seeWhatIsOwed()
      }
      return false
    },
    /** Asked after a payment, where its outcome has been said already. */
    readAnew: async () => {
      const credit = await ifAnswered(getCreditDetails(userID))
      if (credit?.success && !isSame(credit.success) && navigation.isFocused()) seeWhatIsOwed()
    },
  }
}
