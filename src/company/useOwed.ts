import { useNavigation } from '@react-navigation/native'
import { getCreditDetails } from '#/company/credit'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showRefusal } from '#/core/DropDownHolder'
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

  const readOwed = async () => {
    const credit = await getCreditDetails(userID)
    const isOwed = Number(credit.success?.creditsUsed) === amount
    if (credit.success && !isOwed && navigation.isFocused()) openRoute('AccountSummaryScreen')
    return { ...credit, isOwed }
  }

  return {
    /** Asked before anything is paid. Who hears no says why. */
    isOwed: async () => {
      const { isOwed, success, error } = await readOwed()
      if (success && !isOwed) DropDownHolder.alert('warn', `${t('Used_Credit')}: ${success.creditsUsed} ${t('SR')}`)
      else if (!isOwed) showRefusal(error)
      return isOwed
    },
    /** Asked where something else has been said already. */
    readAnew: () => ifAnswered(readOwed()),
  }
}
