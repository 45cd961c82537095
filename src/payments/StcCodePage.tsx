import { showError } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

/** Takes the code that STC Pay has sent for a payment. */
export function StcCodePage({ isPaying, onCode }: { isPaying: boolean; onCode: (otp: string) => void }) {
  const form = useMarkedForm({ otp: null }, { otp: ['required'] }, { otp: digitsPattern })

  const stcPayConfirmation = () => {
    const { otp } = form.values()
    if (!form.validation() || !otp) return showError(t('Please_enter_otp'))
    onCode(otp)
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
