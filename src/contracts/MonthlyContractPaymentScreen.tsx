import { loadTitle } from '#/booking/choices/loads'
import { contractsApi } from '#/contracts/api'
import type { ContractDraft } from '#/contracts/draft'
import { type ContractInvoice, contractBody, type StcContractPayment } from '#/contracts/order'
import { localized, truckName } from '#/core/language'
import { useOpenRoute, useParams } from '#/core/navigation'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { PlanPayment } from '#/plans/PlanPayment'
import { PlanSummary } from '#/plans/PlanSummary'
import { planDay, tenureText } from '#/plans/plan'
import { type PlanCalls, usePlanPayment } from '#/plans/usePlanPayment'

/** Shows a contract with its price and takes the payment. */
export default function MonthlyContractPaymentScreen() {
  const { contract, invoice } = useParams('MonthlyContractPaymentScreen')
  const openRoute = useOpenRoute()
  const plan = usePlanPayment({
    screen: 'MonthlyContractPaymentScreen',
    total: invoice.totalPrice,
    firstDay: contract.selectedContractDate,
    purchase: 'contracts',
    calls: callsOf(contract, invoice),
    list: 'MonthlyContractListScreen',
    cardLeadsToWallet: (isWallet) => isWallet,
    onPaidAtBank: () => openRoute('MonthlyContractMapScreen', { reload: true }),
  })
  return (
    <PlanPayment plan={plan}>
      <PlanSummary
        heading={t('Monthly_Contract_Details')}
        facts={[
          [t('Truck_Size'), localized(contract.selectedTruckSize)],
          [t('Truck_Type'), truckName(contract.selectedTruckType)],
          [t('Truck_QTY'), contract.truckCount],
          [t('Validity'), tenureText(contract.selectedContractTenure)],
          [t('Load_Type'), loadTitle(contract.selectedLoad)],
          [t('Start_Date'), planDay(contract.selectedContractDate)],
          [t('End_Date'), planDay(invoice.contractEndDate)],
        ]}
        unitLabel={t('Monthly_rent_price')}
        quantity={contract.truckCount}
        invoice={invoice}
      />
    </PlanPayment>
  )
}

/** The call for each way to pay. */
function callsOf(contract: ContractDraft, invoice: ContractInvoice): PlanCalls<StcContractPayment> {
  const body = (payment?: Parameters<typeof contractBody>[3]) => contractBody(contract, invoice, customerID(), payment)
  return {
    byWallet: () => contractsApi.placeMonthlyContractUsingWallet(body()),
    byCard: (card, isWallet) =>
      isWallet
        ? contractsApi.placeMonthlyContractUsingCardAndWallet(body({ card }))
        : contractsApi.placeMonthlyContract(body({ card })),
    askStcPay: (mobileNumber, isWallet) =>
      isWallet
        ? contractsApi.placeMonthlyContractUsingSTCPayAndWallet(body({ mobileNumber }))
        : contractsApi.placeMonthlyContractUsingSTCPay(body({ mobileNumber })),
    confirmStcPay: (
      { timestamp, contractID, otpReference, stcPayPmtReference, otp, walletAmount, amount },
      isWallet,
    ) => {
      const payment = { userID: customerID(), timestamp, contractID, otpReference, stcPayPmtReference, otp }
      const token = invoice.priceToken ? { priceToken: invoice.priceToken } : {}
      return isWallet
        ? contractsApi.confirmMonthlyContractPaymentUsingSTCPayAndWallet({ ...payment, walletAmount, amount, ...token })
        : contractsApi.confirmMonthlyContractPaymentUsingSTCPay({ ...payment, ...token })
    },
  }
}
