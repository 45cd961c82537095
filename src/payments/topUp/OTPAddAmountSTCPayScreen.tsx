import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { paymentsApi } from '#/payments/api'
import { usePaying } from '#/payments/usePaying'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

/** The code that STC Pay has sent: with it the amount goes into the wallet. */
export default function OTPAddAmountSTCPayScreen() {
  const { details } = useParams('OTPAddAmountSTCPayScreen')
  const openRoute = useOpenRoute()
  const form = useMarkedForm({ otp: null }, { otp: ['required'] }, { otp: digitsPattern })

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

  const stcPayConfirmation = () => {
    const { otp } = form.values()
    if (!form.validation() || !otp) return showError(t('Please_enter_otp'))
    void pay(() =>
      paymentsApi.addToWalletPaymentConfirmation({
        OtpReference: details.otpRef,
        STCPayPmtReference: details.stcPayRef,
        OtpValue: otp,
        userID: details.userID,
        amount: Number(details.amount),
        mobileNumber: details.mobileNumber,
      }),
    )
  }

  return (
    <Screen
      isForm
      footer={<FullButton text={t('Continue')} loading={isPaying} onPress={stcPayConfirmation} />}
      style={{ justifyContent: 'center' }}
    >
      <TextField
        kind="code"
        autoFocus
        placeholder={t('Enter_otp')}
        {...form.field('otp')}
        onSubmitEditing={stcPayConfirmation}
        inputStyle={{ textAlign: 'center' }}
      />
    </Screen>
  )
}
