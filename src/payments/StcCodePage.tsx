import { showError } from '#/core/DropDownHolder'
import type { Routes } from '#/core/navigation'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import type { StcCode } from '#/payments/api'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

type StcCodePageProps = {
  /** The payment that waits for its code. */
  details: Routes['OTPAddAmountSTCPayScreen']['details']
  isPaying: boolean
  /** Sends the code to the payment service. */
  onCode: (code: StcCode) => void
}

/** Asks for the code that STC Pay has sent for a payment. */
export function StcCodePage({ details, isPaying, onCode }: StcCodePageProps) {
  const form = useMarkedForm({ otp: null }, { otp: ['required'] }, { otp: digitsPattern })

  const submitCode = () => {
    const { otp } = form.values()
    if (!form.validation() || !otp) return showError(t('Please_enter_otp'))
    const { otpRef, stcPayRef, userID, amount, mobileNumber } = details
    onCode({
      OtpReference: otpRef,
      STCPayPmtReference: stcPayRef,
      OtpValue: otp,
      userID,
      amount: Number(amount),
      mobileNumber,
    })
  }

  return (
    <Screen
      isForm
      footer={<FullButton text={t('Continue')} loading={isPaying} onPress={submitCode} />}
      style={{ justifyContent: 'center' }}
    >
      <TextField
        kind="code"
        autoFocus
        placeholder={t('Enter_otp')}
        {...form.field('otp')}
        inputStyle={{ textAlign: 'center' }}
      />
    </Screen>
  )
}
