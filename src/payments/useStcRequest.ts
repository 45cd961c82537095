import { useNavigation } from '@react-navigation/native'
import { Keyboard } from 'react-native'
import type { ApiReply } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import type { Routes } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { useBusy } from '#/core/useBusy'
import type { StcReference } from '#/payments/api'

type Payment<Amount> = { mobileNumber: string; amount: Amount }

/**
 * Lets STC Pay send the code of a payment to the payer, and opens the page that takes it. Where there is nothing to pay
 * any more, `authorise` answers with nothing.
 */
export function useStcRequest<Amount extends string | number>(
  authorise: (payment: Payment<Amount> & { userID: string }) => Promise<ApiReply<StcReference> | undefined>,
  openCodePage: (details: Routes['OTPAddAmountSTCPayScreen']['details']) => void,
) {
  const { userID = '' } = useProfile()
  const navigation = useNavigation()
  const [isClicked, run] = useBusy()

  const request = (payment: Payment<Amount>) =>
    run(async () => {
      const reply = await authorise({ userID, ...payment })
      // Who has left meanwhile is not called back.
      if (!reply || !navigation.isFocused()) return
      if (!reply.success) return showError(reply.error)
      const { otpReference: otpRef, stcPayPmtReference: stcPayRef } = reply.success
      Keyboard.dismiss()
      openCodePage({ otpRef, stcPayRef, userID, ...payment })
    })

  return { isClicked, request }
}
