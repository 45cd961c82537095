import { showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import { paymentsApi, type StcCode } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'
import { usePayIn } from '#/payments/topUp/usePayIn'

/** The code that STC Pay has sent: with it the amount goes into the wallet. */
export default function OTPAddAmountSTCPayScreen() {
  const { details } = useParams('OTPAddAmountSTCPayScreen')
  const openRoute = useOpenRoute()

  const { isPaying, pay } = usePayIn('OTPAddAmountSTCPayScreen', (error) => {
    showError(error)
    // A code serves once: the next try begins with the amount and the number, which are still there.
    openRoute('AddAmountSTCPayScreen')
  })

  const confirm = (code: StcCode) => pay(() => paymentsApi.addToWalletPaymentConfirmation(code))

  return <StcCodePage details={details} isPaying={isPaying} onCode={(code) => void confirm(code)} />
}
