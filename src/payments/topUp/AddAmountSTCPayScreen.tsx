import { useNavigation } from '@react-navigation/native'
import { Keyboard, StyleSheet, View } from 'react-native'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { paymentsApi } from '#/payments/api'
import { AmountField } from '#/payments/topUp/AmountField'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { colors } from '#/ui/theme'

const rules = {
  amount: (amount: string | null) => !(Number(amount) > 0) && 'Please enter amount',
  stcPayNumber: (number: string | null) => !number && 'Please enter stc pay number',
}

/** A top-up by STC Pay: how much, and from which number. */
export default function AddAmountSTCPayScreen() {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  const navigation = useNavigation()
  const [isClicked, run] = useBusy()
  const form = useMarkedForm({ amount: null, stcPayNumber: null }, rules, {
    amount: digitsPattern,
    stcPayNumber: digitsPattern,
  })

  const stcPayGateway = async () => {
    const { amount, stcPayNumber: mobileNumber } = form.values()
    if (!form.validation() || !amount || !mobileNumber) return
    await run(async () => {
      const reply = await paymentsApi.addToWalletPaymentAuthorization({ userID, mobileNumber, amount })
      // Who has left meanwhile is not called back.
      if (!navigation.isFocused()) return
      if (!reply.success) return showError(reply.error)
      const { otpReference: otpRef, stcPayPmtReference: stcPayRef } = reply.success
      Keyboard.dismiss()
      openRoute('OTPAddAmountSTCPayScreen', { details: { otpRef, stcPayRef, userID, amount, mobileNumber } })
    }, showServerIssue)
  }

  return (
    <Screen
      isForm
      footer={<FullButton text={t('Continue')} loading={isClicked} onPress={() => void stcPayGateway()} />}
    >
      <Text variant="heading">{t('Enter_the_amount_you_want_to_add')}</Text>
      <AmountField autoFocus {...form.field('amount')} />
      <View style={styles.line} />
      <TextField
        kind="number"
        label={t('Enter_Your_STC_Mobile_Number')}
        placeholder="5xxxxxx"
        {...form.field('stcPayNumber')}
        onSubmitEditing={() => void stcPayGateway()}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: 4, backgroundColor: colors.LINE },
})
