import { loadTitle } from '#/booking/choices/loads'
import { truckName } from '#/core/language'
import { useParams } from '#/core/navigation'
import type { MonthlyPriceQuote } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { PlanPayment } from '#/plans/PlanPayment'
import { PlanSummary } from '#/plans/PlanSummary'
import { planDay } from '#/plans/plan'
import { type PlanCalls, usePlanPayment } from '#/plans/usePlanPayment'
import { packagesApi } from '#/trips/packages/api'
import type { PackageDraft } from '#/trips/packages/draft'
import { packageBody, packageTenure, type StcPackagePayment } from '#/trips/packages/order'

/** Shows a package of trips with its price and takes the payment. */
export default function MonthlyTripPaymentScreen() {
  const { package: draft, invoice } = useParams('MonthlyTripPaymentScreen')
  const plan = usePlanPayment({
    screen: 'MonthlyTripPaymentScreen',
    total: invoice.totalPrice,
    firstDay: draft.selectedTripDate,
    purchase: 'packages',
    calls: callsOf(draft, invoice),
    list: 'MonthlyTrip',
    cardLeadsToWallet: () => true,
  })
  return (
    <PlanPayment plan={plan}>
      <PlanSummary
        heading={t('Monthly_package_details')}
        facts={[
          [t('Truck_Size'), truckName(draft.selectedTruckSize)],
          [t('Truck_Type'), truckName(draft.selectedTruckType)],
          [t('Total_Trips'), draft.tripsPerMonth],
          [t('Validity'), `${packageTenure} ${t('Days_from_date_of_recharge')}`],
          [t('Working_limit_range'), invoice.range ? `${invoice.range} ${t('KMS')}` : ''],
          [t('Load_Type'), loadTitle(draft.selectedLoad)],
          [t('Start_Date'), planDay(draft.selectedTripDate)],
          [t('End_Date'), planDay(invoice.tripEndDate)],
        ]}
        unitLabel={t('Trip_price')}
        quantity={Number(draft.tripsPerMonth)}
        invoice={invoice}
      />
    </PlanPayment>
  )
}

/** The call for each way to pay. */
function callsOf(draft: PackageDraft, invoice: MonthlyPriceQuote): PlanCalls<StcPackagePayment> {
  const body = (payment?: Parameters<typeof packageBody>[3]) => packageBody(draft, invoice, customerID(), payment)
  return {
    byWallet: () => packagesApi.placeMonthlyTripUsingWallet(body()),
    byCard: (card, isWallet) =>
      isWallet
        ? packagesApi.placeMonthlyTripUsingCardAndWallet(body({ card }))
        : packagesApi.placeMonthlyTrip(body({ card })),
    askStcPay: (mobileNumber, isWallet) =>
      isWallet
        ? packagesApi.placeMonthlyTripUsingSTCPayAndWallet(body({ mobileNumber }))
        : packagesApi.placeMonthlyTripUsingSTCPay(body({ mobileNumber })),
    confirmStcPay: ({ timestamp, tripID, otpReference, stcPayPmtReference, otp, walletAmount, amount }, isWallet) => {
      const payment = { userID: customerID(), timestamp, tripID, otpReference, stcPayPmtReference, otp }
      const token = invoice.priceToken ? { priceToken: invoice.priceToken } : {}
      return isWallet
        ? packagesApi.confirmMonthlyTripPaymentUsingSTCPayAndWallet({ ...payment, walletAmount, amount, ...token })
        : packagesApi.confirmMonthlyTripPaymentUsingSTCPay({ ...payment, ...token })
    },
    byApplePay: (token, wallet) => packagesApi.placeMonthlyTripUsingApplePay(body({ token, wallet })),
  }
}
