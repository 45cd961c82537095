import { companyApi } from '#/company/api'
import { rounded } from '#/core/money'
import { useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { useStcRequest } from '#/payments/useStcRequest'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'

const rules = { stcPayNumber: (number: string | null) => !number && 'Please enter stc pay number' }

/** Asks for the mobile number with which STC Pay pays the used credit. */
export default function PayUsedCreditViaSTCPayScreen() {
  const usedCredit = Number(useParams('PayUsedCreditViaSTCPayScreen').usedCredit)
  const openRoute = useOpenRoute()
  const form = useMarkedForm({ stcPayNumber: null }, rules, { stcPayNumber: digitsPattern })
  const { isClicked, request } = useStcRequest(companyApi.paymentAuthorizeByCompany, (details) => {
    // The code has gone to another number than the one that the customer sees now.
    if (details.mobileNumber === form.values().stcPayNumber) openRoute('OTPPayUsedCreditSTCPayScreen', { details })
  })

  const initiatePayment = () => {
    const { stcPayNumber: mobileNumber } = form.values()
    if (form.validation() && mobileNumber && usedCredit > 0) void request({ mobileNumber, amount: usedCredit })
  }

  return (
    <Screen isForm footer={<FullButton text={t('Pay')} loading={isClicked} onPress={initiatePayment} />}>
      <Text variant="heading">{t('Used_Credit')}</Text>
      <Card style={{ alignItems: 'center' }}>
        <Text variant="amount" size={28}>
          {rounded(usedCredit)}
        </Text>
      </Card>
      <TextField
        kind="number"
        autoFocus
        label={t('Enter_Your_STC_Mobile_Number')}
        placeholder="5xxxxxx"
        {...form.field('stcPayNumber')}
        onSubmitEditing={initiatePayment}
      />
    </Screen>
  )
}
