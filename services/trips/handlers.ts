import dayjs from 'dayjs'
import type { MonthlyPriceQuote } from '#/core/records'
import type { packagesApi } from '#/trips/packages/api'
import type { packageBody, packagePriceRequest } from '#/trips/packages/order'
import { type Handlers, Refused } from '../handlers'
import { besideApplePay } from '../payments/paying'
import { planCities, planCity, planQuote, planTruck, rateOf } from '../plans/planPrices'
import { openPlanSales } from '../plans/planSales'
import { packageRecord, packages, packagesOf } from './packages'

type Request = ReturnType<typeof packagePriceRequest>

type Order = ReturnType<typeof packageBody>

const sales = openPlanSales<Request, MonthlyPriceQuote & { tripEndDate: string }, Order>(
  (books, { id, request, invoice, order, paymentMode }) => {
    const { size, type, load } = planTruck(books, request)
    packages(books).push({
      tripID: id,
      userID: order.userID,
      date: books.now().toISOString(),
      city: planCity(request.cityName),
      size,
      type,
      load,
      loadQuanitity: request.loadQuanitity,
      trips: Number(request.tripsPerMonth),
      range: invoice.range,
      tripStartDate: dayjs(request.tripStartingDate).toISOString(),
      tripEndDate: invoice.tripEndDate,
      totalPrice: invoice.totalPrice,
      vatAmount: invoice.vatAmount,
      paymentMode,
    })
    return 'Your package of trips is ready.'
  },
)

const renamed = <Payment extends { id: string }>({ id, ...payment }: Payment) => ({ ...payment, tripID: id })

export const packagesHandlers: Handlers<typeof packagesApi> = {
  listOfCitiesInMonthlyTrips: () => planCities,

  priceOfAMonthlyTrip(request, books) {
    const trips = Number(request.tripsPerMonth)
    if (!Number.isInteger(trips) || trips < 1) throw new Refused('Please enter how many trips you need.')
    planCity(request.cityName)
    const { load } = planTruck(books, request)
    const pieces = { count: Number(request.loadQuanitity), price: load.packetPrice * trips }
    const tripEndDate = dayjs(request.tripStartingDate).add(Number(request.tripTenure), 'days').toISOString()
    const quote = planQuote(rateOf(request.truckSize).trip * trips, { range: 60, pieces })
    return sales.quote(books, request as Request, { ...quote, tripEndDate })
  },

  listOfMonthlyTrips: ({ userID }, books) => packagesOf(books, userID).map((one) => packageRecord(books, one)),

  placeMonthlyTripUsingWallet: (body, books) => sales.buy(books, body as Order, ['wallet']),
  placeMonthlyTrip: (body, books) => sales.buy(books, body as Order, [body.cardNumber ?? '']),
  placeMonthlyTripUsingCardAndWallet: (body, books) =>
    sales.buy(books, body as Order, [body.cardNumber ?? '', 'wallet']),
  placeMonthlyTripUsingSTCPay: (body, books, context) => renamed(sales.askStcPay(books, context, body as Order, false)),
  placeMonthlyTripUsingSTCPayAndWallet: (body, books, context) =>
    renamed(sales.askStcPay(books, context, body as Order, true)),
  confirmMonthlyTripPaymentUsingSTCPay: (body, books) => sales.confirmStcPay(books, body),
  confirmMonthlyTripPaymentUsingSTCPayAndWallet: (body, books) => sales.confirmStcPay(books, body),
  placeMonthlyTripUsingApplePay: (body, books) =>
    sales.buy(
      books,
      body as Order,
      body.wallet === 'yes' ? ['applepay', 'wallet'] : ['applepay'],
      besideApplePay(body),
    ),
}
