import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { paymentsApi } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'
import { usePaying } from '#/payments/usePaying'

/** The code that STC Pay has sent: with it the amount goes into the wallet. */
export default function OTPAddAmountSTCPayScreen() {
  const { details } = useParams('OTPAddAmountSTCPayScreen')
  const openRoute = useOpenRoute()

  const { isPaying, pay } = usePaying('OTPAddAmountSTCPayScreen', {
    onPaid: () => {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      openRoute('PaymentScreen', { isAmountAdded: true })
    },
    // A code serves once: the next try begins with the amount and the number, which are still there.
    onRefused: (error) => {
      showError(error)
      openRoute('AddAmountSTCPayScreen')
    },
  })

  const confirm = (otp: string) =>
    pay(() =>
      paymentsApi.addToWalletPaymentConfirmation({
        OtpReference: details.otpRef,
        STCPayPmtReference: details.stcPayRef,
        OtpValue: otp,
        userID: details.userID,
        amount: Number(details.amount),
        mobileNumber: details.mobileNumber,
      }),
    )

  return <StcCodePage isPaying={isPaying} onCode={(otp) => void confirm(otp)} />
}
