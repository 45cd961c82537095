import { companyApi } from '#/company/api'
import { useCreditPayment } from '#/company/useCreditPayment'
import { showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { StcCode } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'

/** The code that STC Pay has sent: with it the used credit is paid. */
export default function OTPPayUsedCreditSTCPayScreen() {
  const { details } = useParams('OTPPayUsedCreditSTCPayScreen')
  const openRoute = useOpenRoute()
  const amount = Number(details.amount)

  const { isPaying, pay } = useCreditPayment('OTPPayUsedCreditSTCPayScreen', {
    amount,
    // A code serves once: the next try begins with the number, which is still there.
    onRefused: (error) => {
      showError(error)
      openRoute('PayUsedCreditViaSTCPayScreen', { usedCredit: amount })
    },
  })

  const confirm = (code: StcCode) => pay(() => companyApi.paymentConfirmByCompany(code))

  return <StcCodePage details={details} isPaying={isPaying} onCode={(code) => void confirm(code)} />
}
