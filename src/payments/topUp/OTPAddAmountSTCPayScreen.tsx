import { showError } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import { paymentsApi, type StcCode } from '#/payments/api'
import { StcCodePage } from '#/payments/StcCodePage'
import { useTopUpPayment } from '#/payments/topUp/useTopUpPayment'

/** Tops up the wallet with the code that STC Pay has sent. */
export default function OTPAddAmountSTCPayScreen() {
  const { details } = useParams('OTPAddAmountSTCPayScreen')
  const openRoute = useOpenRoute()

  const { isPaying, pay } = useTopUpPayment('OTPAddAmountSTCPayScreen', (error) => {
    showError(error)
    // A code works only once. The next try starts at the page before, where amount and number are still filled in.
    openRoute('AddAmountSTCPayScreen')
  })

  const confirm = (code: StcCode) => pay(() => paymentsApi.addToWalletPaymentConfirmation(code))

  return <StcCodePage details={details} isPaying={isPaying} onCode={(code) => void confirm(code)} />
}
