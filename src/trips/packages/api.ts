import { get, post, withApplePay } from '#/core/client'
import type { LocalizedName, MonthlyPriceQuote, MonthlyTripPackage } from '#/core/records'
import type { BankLink } from '#/payments/api'
import type { packageBody, packagePriceRequest, StcPackagePayment } from '#/trips/packages/order'

type Body = ReturnType<typeof packageBody>

const path = '/api/v1/order/monthlyTrips'

export const packagesApi = {
  listOfCitiesInMonthlyTrips: get<undefined, LocalizedName[]>('BASE_API_ORDERS', `${path}/listOfCitiesInMonthlyTrips`),
  priceOfAMonthlyTrip: post<ReturnType<typeof packagePriceRequest>, MonthlyPriceQuote & { tripEndDate: string }>(
    'BASE_API_ORDERS',
    `${path}/priceOfAMonthlyTrip`,
  ),
  /** For a guest the id is the text "null". */
  listOfMonthlyTrips: get<{ userID: string }, MonthlyTripPackage[]>('BASE_API_ORDERS', `${path}/listOfMonthlyTrips`),

  placeMonthlyTripUsingWallet: post<Body, string>('BASE_API_ORDERS', `${path}/placeMonthlyTripUsingWallet`),
  placeMonthlyTrip: post<Body, string, BankLink>('BASE_API_ORDERS', `${path}/placeMonthlyTrip`),
  placeMonthlyTripUsingCardAndWallet: post<Body, string, BankLink>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyTripUsingCardAndWallet`,
  ),
  placeMonthlyTripUsingSTCPay: post<Body, StcPackagePayment>('BASE_API_ORDERS', `${path}/placeMonthlyTripUsingSTCPay`),
  placeMonthlyTripUsingSTCPayAndWallet: post<Body, StcPackagePayment>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyTripUsingSTCPayAndWallet`,
  ),
  confirmMonthlyTripPaymentUsingSTCPay: post<StcConfirmation, string>(
    'BASE_API_ORDERS',
    `${path}/confirmMonthlyTripPaymentUsingSTCPay`,
  ),
  confirmMonthlyTripPaymentUsingSTCPayAndWallet: post<StcConfirmation, string>(
    'BASE_API_ORDERS',
    `${path}/confirmMonthlyTripPaymentUsingSTCPayAndWallet`,
  ),
  placeMonthlyTripUsingApplePay: post<Body, string>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyTripUsingApplePay`,
    withApplePay,
  ),
}

/** Confirms a payment by STC Pay: the code, with the answer to the first request and the token of the price. */
type StcConfirmation = { userID: string; otp: string; priceToken?: string } & StcPackagePayment
