import { showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import { paymentsApi } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'
import { usePayIn } from '#/payments/topUp/usePayIn'

/** The code that STC Pay has sent: with it the amount goes into the wallet. */
export default function OTPAddAmountSTCPayScreen() {
  const { details } = useParams('OTPAddAmountSTCPayScreen')
  const openRoute = useOpenRoute()

  const { isPaying, pay, addOnce } = usePayIn('OTPAddAmountSTCPayScreen', (error) => {
    showError(error)
    // A code serves once: the next try begins with the amount and the number, which are still there.
    openRoute('AddAmountSTCPayScreen')
  })

  const amount = Number(details.amount)
  const confirm = (otp: string) =>
    pay(() =>
      addOnce(amount, () =>
        paymentsApi.addToWalletPaymentConfirmation({
          OtpReference: details.otpRef,
          STCPayPmtReference: details.stcPayRef,
          OtpValue: otp,
          userID: details.userID,
          amount,
          mobileNumber: details.mobileNumber,
        }),
      ),
    )

  return <StcCodePage isPaying={isPaying} onCode={(otp) => void confirm(otp)} />
}
