import dayjs from 'dayjs'
import type { contractsApi } from '#/contracts/api'
import type { ContractInvoice, contractBody, contractPriceRequest } from '#/contracts/order'
import type { LocationEntry } from '#/core/records'
import { type Handlers, Refused } from '../handlers'
import { contractAgreement } from '../plans/agreement'
import { contractQuote, planCities, planCity, planTruck } from '../plans/planPrices'
import { openPlanSales } from '../plans/planSales'
import { contractDetails, contractOf, contractRecord, contracts, contractsOf } from './contracts'

type Request = ReturnType<typeof contractPriceRequest>
type Order = ReturnType<typeof contractBody>

const sales = openPlanSales<Request, ContractInvoice, Order>((books, { id, request, invoice, order, paymentMode }) => {
  const { size, type } = planTruck(books, request)
  contracts(books).push({
    contractID: id,
    userID: order.userID,
    date: books.now().toISOString(),
    status: 'active',
    city: planCity(request.from),
    pickup: order.pickupLocation[0] as LocationEntry,
    withinCity: request.withinCity,
    size,
    type,
    loadType: request.exactLoadType ?? request.loadType,
    trucksQty: request.trucksQty,
    contractTenure: request.contractTenure,
    contractStartDate: dayjs(request.contractStartingDate).toISOString(),
    contractEndDate: invoice.contractEndDate,
    totalPrice: invoice.totalPrice,
    vatAmount: invoice.vatAmount,
    paymentMode,
    offers: [],
  })
  return 'Your monthly contract has been placed.'
})

const renamed = <Payment extends { id: string }>({ id, ...payment }: Payment) => ({ ...payment, contractID: id })

export const contractsHandlers: Handlers<typeof contractsApi> = {
  listOfCitiesInMonthlyContracts: () => planCities,
  getTimeGapForContracts: () => ({ timeGap: 1 }),

  priceOfAMonthlyContract(request, books) {
    planCity(request.from)
    const { load } = planTruck(books, request)
    const [trucks, days] = [Number(request.trucksQty), Number(request.contractTenure)]
    const asked = { ...request, trucksQty: trucks, contractTenure: days } as Request
    return sales.quote(books, asked, {
      ...contractQuote(asked, { count: Number(request.loadQuanitity), price: load.packetPrice }),
      truckSize: request.truckSize,
      truckType: request.truckType,
      trucksQty: trucks,
      contractEndDate: dayjs(request.contractStartingDate).add(days, 'days').toISOString(),
    })
  },

  monthlyContractsRequestedCity({ cityName }) {
    if (!cityName.trim()) throw new Refused('Please enter the name of the city.')
    return 'Thank you. We tell you when we serve this city.'
  },

  placeMonthlyContractUsingWallet: (body, books) => sales.buy(books, body as Order, ['wallet']),
  placeMonthlyContract: (body, books) => sales.buy(books, body as Order, [body.cardNumber ?? '']),
  placeMonthlyContractUsingCardAndWallet: (body, books) =>
    sales.buy(books, body as Order, [body.cardNumber ?? '', 'wallet']),
  placeMonthlyContractUsingSTCPay: (body, books, context) =>
    renamed(sales.askStcPay(books, context, body as Order, false)),
  placeMonthlyContractUsingSTCPayAndWallet: (body, books, context) =>
    renamed(sales.askStcPay(books, context, body as Order, true)),
  confirmMonthlyContractPaymentUsingSTCPay: (body, books) => sales.confirmStcPay(books, body),
  confirmMonthlyContractPaymentUsingSTCPayAndWallet: (body, books) => sales.confirmStcPay(books, body),

  listOfMonthlyContracts: ({ userID }, books) => contractsOf(books, userID).map(contractRecord),
  getMonthlyContractDetails({ userID, contractID }, books) {
    const contract = contractOf(books, contractID)
    if (contract?.userID !== userID) throw new Refused('This contract is not known.')
    return contractDetails(contract)
  },
  async monthlyContractInvoice({ contractID }, books, { language }) {
    const contract = contractOf(books, contractID)
    if (!contract) throw new Refused('This contract is not known.')
    return { url: await contractAgreement(books, contract, language === 'en' ? 'en' : 'ara') }
  },
}
