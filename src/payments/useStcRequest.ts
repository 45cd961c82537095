import { useNavigation } from '@react-navigation/native'
import { Keyboard } from 'react-native'
import type { ApiReply } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import type { Routes } from '#/core/navigation'
import { customerID } from '#/core/session'
import { useBusy } from '#/core/useBusy'
import type { StcReference } from '#/payments/api'

type Payment<Amount> = { mobileNumber: string; amount: Amount }

/** Lets STC Pay send a code for a payment to the customer, then opens the page on which he enters it. */
export function useStcRequest<Amount extends string | number>(
  authorise: (payment: Payment<Amount> & { userID: string }) => Promise<ApiReply<StcReference>>,
  openCodePage: (details: Routes['OTPAddAmountSTCPayScreen']['details']) => void,
) {
  const navigation = useNavigation()
  const [isClicked, run] = useBusy()

  const request = (payment: Payment<Amount>) =>
    run(async () => {
      const userID = customerID()
      const reply = await authorise({ userID, ...payment })
      // The customer may have left the screen meanwhile: the page for the code must not open then.
      if (!navigation.isFocused()) return
      if (!reply.success) return showError(reply.error)
      const { otpReference: otpRef, stcPayPmtReference: stcPayRef } = reply.success
      Keyboard.dismiss()
      openCodePage({ otpRef, stcPayRef, userID, ...payment })
    })

  return { isClicked, request }
}
