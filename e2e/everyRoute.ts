import type { ScreenParams } from '#/app/routeParams'
import { selectedTruckSizeOf } from '#/booking/draft'
import type { LocationEntry } from '#/core/records'
import type { Books } from '../services/books'
import { contractRecord, contracts } from '../services/contracts/contracts'
import { type OrderList, ordersOf, recordOf } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { planCity, planQuote, planTruck } from '../services/plans/planPrices'
import { packageRecord, packages } from '../services/trips/packages'

/** Parameters with which each screen can be opened, from the records of the sample company. */
export function everyRoute(books: Books, userID: string): ScreenParams {
  const seeded = (list: OrderList, type?: 'packet') => {
    const order = ordersOf(books, userID, list).find((one) => one.type === type && !one.tripID)
    return (
      order ?? addOrder(books, { userID, list, ...(type && { truck: '', boxes: [{ size: 'small', quantity: 2 }] }) })
    )
  }
  const [requested, current, completed] = [seeded('requested'), seeded('current'), seeded('completed')]
  const { orderID } = current
  const packets = { requested: seeded('requested', 'packet'), current: seeded('current', 'packet') }
  const [trip] = current.trips
  const [pickupLoc] = current.pickupLocation as [LocationEntry]
  const [bought] = packages(books).map((one) => packageRecord(books, one))
  const [contract] = contracts(books).map(contractRecord)
  if (!trip || !bought || !contract) throw new Error('The seeds lack a driver, a package or a contract.')

  const about = { order: recordOf(current), driverID: trip.offer.driverID, driverCount: 1 }
  const cancelOrder = { ...about, type: 'Cancel Order', label: 'Cancel_Order' } as const
  const subject = { id: 'HLP13', eng: 'I no longer need this truck', ar: 'لم أعد بحاجة إليها', urdu: 'ضرورت نہیں' }
  const optionDetails = { ...subject, subjectid: 'SBJ1', id: 'HLP1', subOptions: true }
  const route = { pickupLoc, targetLoc: current.targetLocation }
  const dateObj = { monthName: 'November', year: 2026 }
  const month = { name: 'November', dateObj }

  const { size, type, load } = planTruck(books, { truckSize: 'Dyna', truckType: 'Regular', loadType: 'furniture' })
  const truck = { selectedTruckSize: selectedTruckSizeOf(size), selectedTruckType: type, selectedLoad: load }
  const region = { latitude: pickupLoc.lat, longitude: pickupLoc.long, latitudeDelta: 0.01, longitudeDelta: 0.01 }
  const draft = {
    ...truck,
    pickupLoc,
    region,
    truckCount: 1,
    pickupObj: requested.pickupTime,
    userLocation: null,
    refferencePickupLoc: ['Riyadh'],
    listOfCountries: ['SA'],
    otherLoadType: null,
    loadQuantity: null,
    valueOfGoods: '0',
  }
  const components = [{ long_name: 'Riyadh', short_name: 'Riyadh', types: ['locality'] }]
  const orderDetails = {
    ...draft,
    dropLoc: current.targetLocation,
    refDropLoc: [components],
    totalListOfCountries: ['SA'],
  }
  const quote = planQuote(2520, { range: 60, pieces: { count: 0, price: 0 } })
  const riyadh = planCity('Riyadh')
  const shipmentEnd = {
    city: { ...riyadh, type: 'pickup' },
    listOfCities: ['Riyadh'],
    listOfCountries: ['SA'],
  } as const
  const stop = { ...shipmentEnd, listOfCities: ['Riyadh'], listOfCountries: ['SA'], selectedLocation: pickupLoc }
  const payment = { otpRef: '1', stcPayRef: '1', userID, amount: 120, mobileNumber: '0500000003' }
  const onGoBack = () => {}

  return {
    InitialScreen: undefined,
    MainScreen: undefined,

    HomeScreen: undefined,
    DropLocScreen: { orderDetails: draft },
    AutoCompleteLocScreen: { onGoBack },
    HelperTermsScreen: undefined,
    SubmitOrderScreen: { orderDetails },
    RepeatMyBookingScreen: undefined,

    PaymentScreen: undefined,
    AddCardScreen: undefined,
    WalletTransactionsScreen: undefined,
    AllTransactionsScreen: undefined,
    PartnerEarningDatesScreen: undefined,
    PartnerEarningsScreen: month,
    RefundScreen: undefined,
    AddAmountScreen: undefined,
    AddAmountSTCPayScreen: undefined,
    OTPAddAmountSTCPayScreen: { details: payment },
    PaymentRedirectScreen: undefined,
    AddCardRedirectScreen: undefined,
    AddAmntApplePayRedirectScreen: undefined,
    CardPaymentsRedirectScreen: undefined,

    MyOrderScreen: undefined,
    MyOrdersAndContracts: undefined,
    RequestedOrderScreen: undefined,
    CurrentOrderScreen: undefined,
    CompletedOrderScreen: undefined,
    CancelledOrderScreen: undefined,
    CancellationCharges: { userID, orderID: seeded('cancelled').orderID },
    ExpressCancellationCharges: { userID, orderID: seeded('cancelled', 'packet').orderID },
    OrderHelp: { ...about, orderID, subRoleType: 'driver' },
    OrderSubHelp: { ...cancelOrder, optionDetails },
    HelpConcern: { orderID, optionDetails },
    CancelOrder: { ...cancelOrder, subject },
    RequestedOrderDetailsScreen: { orderID: requested.orderID },
    CurrentOrderDetailsScreen: { orderID },
    CompleteOrderDetailsScreen: { orderID: completed.orderID },
    OrderUpdateScreen: { name: trip.offer.driverName, pickUp: null, delivery: null },
    SharedOrderScreen: { orderID },
    NewlyPlacedOrder: { orderID: requested.orderID },
    TrackInMap: route,
    CurrentOrderTrackInMap: { ...route, userID, orderID, driverID: trip.offer.driverID, deliveryInformation: false },
    NotificationScreen: undefined,

    InvoiceScreen: { invoiceID: completed },
    ExpressInvoiceScreen: { invoiceID: seeded('completed', 'packet').invoiceID },
    StatementScreen: undefined,
    InvoiceListScreen: { dateObj: { day: 20, month: 12, year: 2026 } },
    PDFViewer: undefined,

    MonthlyContractMapScreen: undefined,
    MonthlyContractAddressScreen: { cityObject: riyadh, onGoBack },
    MonthlyContractPaymentScreen: {
      contract: {
        ...truck,
        pickupLoc,
        withinCity: true,
        otherLoadType: null,
        truckCount: 1,
        selectedContractDate: new Date(2026, 11, 24),
        selectedContractTenure: 1,
      },
      invoice: { ...quote, truckSize: size.name, truckType: type.name, trucksQty: 1, contractEndDate: '2027-01-23' },
    },
    MonthlyContractListScreen: undefined,
    MenuContractList: undefined,
    ContractDetailsScreen: { contractID: contract.contractID, contractDetails: contract },
    DriverLocationScreen: { driverID: 'DRV301' },
    TripsAndContractsScreen: undefined,
    ContractsListScreen: undefined,
    MonthlyTripForm: undefined,
    MonthlyTrip: undefined,
    MonthlyTripPaymentScreen: {
      package: {
        selectedCity: riyadh,
        selectedTruckSize: size,
        selectedTruckType: type,
        selectedLoad: load,
        otherLoadType: null,
        tripsPerMonth: '12',
        selectedTripDate: new Date(2026, 11, 24),
      },
      invoice: { ...quote, tripEndDate: '2027-01-23' },
    },
    MonthlyTripCitiesScreen: { Goback: () => {} },
    TripsHomeScreen: { tripDetails: bought },
    TripsDropLocScreen: { tripDetails: bought, orderDetails: draft },
    TripsAutoCompleteLocScreen: { onGoBack },
    TripsSubmitOrderScreen: { tripDetails: bought, orderDetails },
    TripDetailsScreen: { tripID: bought.tripID, tripDetails: bought },
    NewlyPlacedTripOrder: {
      orderID: addOrder(books, { userID, more: { tripID: bought.tripID } }).orderID,
      tripID: bought.tripID,
      userID,
      tripDetails: bought,
    },

    SelectShipmentScreen: undefined,
    ShipmentCityScreen: { type: 'pickUp', onGoBack },
    ShipmentLocScreen: { type: 'pickUp', city: shipmentEnd.city, onGoBack },
    ShipmentInfoScreen: {
      details: {
        selectedPackets: [{ size: 'small', quantity: 2 }],
        pickUpDetails: { ...stop, type: 'pickUp' },
        dropDetails: { ...stop, type: 'drop', name: 'Huda Al Amri', mobileNumber: '0555123456' },
      },
    },
    NewlyPlacedExpressOrder: { orderID: packets.requested.orderID },
    RequestedExpressOrderDetails: { orderID: packets.requested.orderID },
    CurrentExpressOrderDetails: { orderID: packets.current.orderID },
    CompletedExpressOrderDetails: { orderID: seeded('completed', 'packet').orderID },
    CancelExpressOrder: { ...cancelOrder, order: recordOf(packets.current), subject },
    ExpressOrderSummaryScreen: { orderID: packets.current.orderID },
    ProhibitedItemsScreen: undefined,

    AccountSummaryScreen: undefined,
    AccountSummaryMonthsScreen: undefined,
    PayUsedCreditScreen: { amount: 1200 },
    PayUsedCreditViaSTCPayScreen: { usedCredit: 1200 },
    OTPPayUsedCreditSTCPayScreen: { details: payment },
    MonthlyStatementScreen: month,
    MonthlyTransactionScreen: { dateObj },
    MonthlyOrdersListScreen: month,
    CurrentMonthCompOrdersListScreen: undefined,
    CurrentMonthCurrentOrdersListScreen: undefined,
    OrderSummaryScreen: { orderID: completed.orderID },

    SettingsScreen: undefined,
    LanguageScreen: undefined,
    ProfileScreen: undefined,
    CompanyProfile: undefined,
    PolicyScreen: undefined,
    TermsScreen: undefined,
    TripsTermsScreen: undefined,
    SupportScreen: undefined,
    SupportCenterMap: {
      address: {
        contactNumber: '920000000',
        contactMail: 'support@tovrak.example.sa',
        contactAddress: 'Olaya Street, Al Olaya, Riyadh',
      },
    },
  }
}
