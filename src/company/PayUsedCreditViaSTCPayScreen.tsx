import { useRef } from 'react'
import { companyApi } from '#/company/api'
import { useOwed } from '#/company/useOwed'
import { ifAnswered } from '#/core/client'
import { rounded } from '#/core/money'
import { useOnFocus, useOpenRoute, useParams } from '#/core/navigation'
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
  const { isOwed } = useOwed(usedCredit)
  const isCodeSent = useRef(false)
  // Coming back from the page with the code, the customer may find that a colleague has paid meanwhile.
  useOnFocus(() => isCodeSent.current && void ifAnswered(isOwed()))

  const { isClicked, request } = useStcRequest(
    async (payment: { userID: string; mobileNumber: string; amount: number }) =>
      (await isOwed()) ? companyApi.paymentAuthorizeByCompany(payment) : undefined,
    (details) => {
      // The code has gone to another number than the one that the customer sees now.
      if (details.mobileNumber !== form.values().stcPayNumber) return
      isCodeSent.current = true
      openRoute('OTPPayUsedCreditSTCPayScreen', { details })
    },
  )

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
