import type { ContractInvoice, contractBody, contractPriceRequest, StcContractPayment } from '#/contracts/order'
import { get, post } from '#/core/client'
import type { LocalizedName, MonthlyContract } from '#/core/records'
import type { BankLink } from '#/payments/api'

type Body = ReturnType<typeof contractBody>

/** Confirms a payment by STC Pay: the code, with the answer to the first request and the token of the price. */
type StcConfirmation = { userID: string; otp: string; priceToken?: string } & StcContractPayment

export type ContractDriver = {
  driverID: string
  driverName: string
  driverMobileNumber: string
  plateNumber: string
  /** "cancelled" and "completed" mean that the driver no longer drives for this contract. */
  status: string
  imagePaths?: { profilepic?: string }
}

export type MonthlyContractDetails = {
  contractID: string
  from: string
  withinCity: boolean
  truckSize: string
  truckSizeArabic?: string
  truckSizeeUrdu?: string
  truckType: string
  /** In days. */
  contractTenure: number
  trucksQty: number
  loadType: string
  contractStartDate: string
  contractEndDate: string
  offers?: ContractDriver[]
}

const path = '/api/v1/order/monthlyContracts'

export const contractsApi = {
  listOfCitiesInMonthlyContracts: get<undefined, LocalizedName[]>(
    'BASE_API_ORDERS',
    `${path}/listOfCitiesInMonthlyContracts`,
  ),
  /** How many days must lie between today and the first day of a contract. */
  getTimeGapForContracts: get<undefined, { timeGap?: number }>('BASE_API_ORDERS', `${path}/getTimeGapForContracts`),
  priceOfAMonthlyContract: post<ReturnType<typeof contractPriceRequest>, ContractInvoice>(
    'BASE_API_ORDERS',
    `${path}/priceOfAMonthlyContract`,
  ),
  monthlyContractsRequestedCity: post<{ userID: string; cityName: string }, string>(
    'BASE_API_ORDERS',
    `${path}/monthlyContractsRequestedCity`,
  ),

  placeMonthlyContractUsingWallet: post<Body, string>('BASE_API_ORDERS', `${path}/placeMonthlyContractUsingWallet`),
  placeMonthlyContract: post<Body, string, BankLink>('BASE_API_ORDERS', `${path}/placeMonthlyContract`),
  placeMonthlyContractUsingCardAndWallet: post<Body, string, BankLink>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyContractUsingCardAndWallet`,
  ),
  placeMonthlyContractUsingSTCPay: post<Body, StcContractPayment>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyContractUsingSTCPay`,
  ),
  placeMonthlyContractUsingSTCPayAndWallet: post<Body, StcContractPayment>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyContractUsingSTCPayAndWallet`,
  ),
  confirmMonthlyContractPaymentUsingSTCPay: post<StcConfirmation, string>(
    'BASE_API_ORDERS',
    `${path}/confirmMonthlyContractPaymentUsingSTCPay`,
  ),
  confirmMonthlyContractPaymentUsingSTCPayAndWallet: post<StcConfirmation, string>(
    'BASE_API_ORDERS',
    `${path}/confirmMonthlyContractPaymentUsingSTCPayAndWallet`,
  ),

  listOfMonthlyContracts: get<{ userID: string }, MonthlyContract[]>(
    'BASE_API_ORDERS',
    `${path}/listOfMonthlyContracts`,
  ),
  getMonthlyContractDetails: get<{ userID: string; contractID: string }, MonthlyContractDetails>(
    'BASE_API_ORDERS',
    `${path}/getMonthlyContractDetails`,
  ),
  /** The agreement as a PDF. */
  monthlyContractInvoice: get<{ contractID: string }, { url: string }>(
    'BASE_API_ORDERS',
    `${path}/monthlyContractInvoice`,
  ),
}
