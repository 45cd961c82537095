import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ApiReply } from '#/core/client'
import { removeCountryCode } from '#/core/digits'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import type { PaymentChoice } from '#/payments/rules'
import { dialog } from '#/platform/dialog'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'

type StcPaySheetsProps<Details> = {
  open: boolean
  /** The choice from the payment sheet. The sheets keep it as it was when they opened, even if the balance changes. */
  choice: PaymentChoice
  /**
   * Lets STC Pay send a code to this number. After a success the customer is asked for the code, after a refusal he can
   * correct the number. Returns undefined if the screen has already shown why it failed.
   */
  request: (mobileNumber: string, choice: PaymentChoice) => Promise<ApiReply<Details> | undefined>
  /** Pays with the code, through `usePaying`. The screen closes the sheets, or leaves them open for another code. */
  confirm: (payment: StcPayment<Details>, choice: PaymentChoice, emptyCode: () => void) => Promise<void>
  /** Closes the sheets, after the customer has cancelled or if no answer came. */
  onCancel: () => void
  /** Called when the customer tries to close a sheet, instead of asking whether to cancel. */
  onDismiss?: () => void
}

export type StcPayment<Details> = Details & { mobileNumber: string; otp: string }

const nothingTyped = { number: null as string | null, code: null as string | null, isMarked: false }

/** Two sheets for STC Pay: the first asks for the mobile number, the second for the code that is sent to it. */
export function StcPaySheets<Details extends object>({
  open,
  choice,
  request,
  confirm,
  onCancel,
  onDismiss,
}: StcPaySheetsProps<Details>) {
  const [state, set] = useScreenState({ ...nothingTyped, agreed: choice, details: undefined as Details | undefined })
  const [isBusy, run, giveUp] = useBusy()
  const { number, code, isMarked, agreed, details } = state

  const begin = useEffectEvent(() => set({ ...nothingTyped, agreed: choice, details: undefined }))
  useEffect(() => {
    if (open) begin()
    else giveUp()
  }, [open, giveUp])

  const requestCode = () => {
    if (!number) return set({ isMarked: true })
    void run(async (isWanted) => {
      const reply = await request(number, agreed).catch((failure: unknown) => {
        if (isWanted()) onCancel()
        throw failure
      })
      if (!isWanted()) return
      if (reply?.success) set({ number, details: reply.success, isMarked: false })
      else if (reply) dialog(t('Note'), reply.error || t('Something_went_wrong'), [{ text: t('ok') }])
    })
  }

  const payWithCode = () => {
    if (!code || !number || !details) return set({ isMarked: true })
    void run(() => confirm({ ...details, mobileNumber: number, otp: code }, agreed, () => set({ code: null })))
  }

  const askToCancel = () =>
    dialog(t('Are_you_sure_you_want_to_cancel_this_transaction'), '', [
      { text: t('No'), style: 'cancel' },
      { text: t('Yes'), onPress: onCancel },
    ])

  const sheet = { onClose: onDismiss ?? askToCancel, title: t('STC_PAY') }
  return (
    <>
      <Sheet {...sheet} open={open && !details}>
        <View style={styles.content}>
          <Text>{t('Please_enter_a_STC_PAY_Registered_Phone_Number')}</Text>
          <TextField
            kind="number"
            autoFocus
            label={t('Phone_Number')}
            placeholder="5xxxxxx"
            value={number ?? ''}
            onChangeText={(text) => set({ number: acceptText(number, text, digitsPattern) })}
            onSubmitEditing={requestCode}
            error={isMarked && !number}
          />
          <FullButton text={t('confirm')} loading={isBusy} onPress={requestCode} />
        </View>
      </Sheet>
      <Sheet {...sheet} open={open && !!details} locked={isBusy}>
        <View style={styles.content}>
          <Text>
            {t('Enter_the_verification_code_sent_to').trim()}
            {'\u00a0'}
            <Text ltr>{removeCountryCode(number)}</Text>
          </Text>
          <TextField
            kind="code"
            autoFocus
            label={t('Verification_Code')}
            placeholder={t('Enter_Code')}
            value={code ?? ''}
            onChangeText={(text) => set({ code: acceptText(code, text, digitsPattern) })}
            error={isMarked && !code}
          />
          <FullButton text={t('confirm')} loading={isBusy} onPress={payWithCode} />
        </View>
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 8 },
})
