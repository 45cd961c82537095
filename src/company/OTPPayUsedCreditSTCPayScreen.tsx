import { companyApi } from '#/company/api'
import { useCreditPayment } from '#/company/useCreditPayment'
import { showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { StcCode } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'

/** Pays the used credit with the code that STC Pay has sent. */
export default function OTPPayUsedCreditSTCPayScreen() {
  const { details } = useParams('OTPPayUsedCreditSTCPayScreen')
  const openRoute = useOpenRoute()

  const { isPaying, pay } = useCreditPayment('OTPPayUsedCreditSTCPayScreen', (error) => {
    showError(error)
    // A code works only once. The next try starts at the page before, where the mobile number is still filled in.
    openRoute('PayUsedCreditViaSTCPayScreen', { usedCredit: Number(details.amount) })
  })

  const confirm = (code: StcCode) => pay(() => companyApi.paymentConfirmByCompany(code))

  return <StcCodePage details={details} isPaying={isPaying} onCode={(code) => void confirm(code)} />
}
