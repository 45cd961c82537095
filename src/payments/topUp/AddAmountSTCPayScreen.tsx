import { StyleSheet, View } from 'react-native'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { paymentsApi } from '#/payments/api'
import { AmountField } from '#/payments/topUp/AmountField'
import { useStcRequest } from '#/payments/useStcRequest'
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

/** Asks for the amount and the mobile number of a top-up by STC Pay. */
export default function AddAmountSTCPayScreen() {
  const openRoute = useOpenRoute()
  const form = useMarkedForm({ amount: null, stcPayNumber: null }, rules, {
    amount: digitsPattern,
    stcPayNumber: digitsPattern,
  })
  const { isClicked, request } = useStcRequest(paymentsApi.addToWalletPaymentAuthorization, (details) => {
    // Once he has corrected the form, the customer needs a code for what it says now.
    const { amount, stcPayNumber } = form.values()
    if (details.amount === amount && details.mobileNumber === stcPayNumber)
      openRoute('OTPAddAmountSTCPayScreen', { details })
  })

  const requestCode = () => {
    const { amount, stcPayNumber: mobileNumber } = form.values()
    if (form.validation() && amount && mobileNumber) void request({ mobileNumber, amount })
  }

  return (
    <Screen isForm footer={<FullButton text={t('Continue')} loading={isClicked} onPress={requestCode} />}>
      <Text variant="heading">{t('Enter_the_amount_you_want_to_add')}</Text>
      <AmountField autoFocus {...form.field('amount')} />
      <View style={styles.line} />
      <TextField
        kind="number"
        label={t('Enter_Your_STC_Mobile_Number')}
        placeholder="5xxxxxx"
        {...form.field('stcPayNumber')}
        onSubmitEditing={requestCode}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: 4, backgroundColor: colors.LINE },
})
