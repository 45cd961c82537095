import type { ComponentType } from 'react'
import type { ScreenParams } from '#/app/routeParams'
import { lazy } from '#/core/lazyScreen'
import { type TextKey, t, tText } from '#/core/translations'

/**
 * Every screen of the signed-in trees. Each of their stacks holds the whole table, so that a screen opened from a tab
 * stays in that tab. Screens load when they are first shown.
 */

type Params = Record<string, unknown>

export type AppRoute = {
  screen: ComponentType
  /** For screens without a header of their own. */
  header?: { title: (params: Params) => string; look?: 'borderless' | 'grey' }
}

const titled = (title: TextKey, look?: 'borderless' | 'grey') => ({ header: { title: () => t(title), look } })
const labelled = (look?: 'borderless') => ({
  header: { title: ({ label }: Params) => tText(String(label)), look },
})
const named = { header: { title: ({ name }: Params) => String(name) } }

/** One screen for three routes. */
const expressOrderDetails = lazy(() => import('#/express/details/ExpressOrderDetails'))

export const appRoutes = {
  HomeScreen: { screen: lazy(() => import('#/booking/HomeScreen/HomeScreen')) },
  MainScreen: { screen: lazy(() => import('#/home/MainScreen/MainScreen')) },
  InitialScreen: { screen: lazy(() => import('#/home/InitialScreen')) },

  DropLocScreen: { screen: lazy(() => import('#/booking/DropLocScreen')) },
  AutoCompleteLocScreen: { screen: lazy(() => import('#/booking/AutoCompleteLocScreen')) },
  HelperTermsScreen: { screen: lazy(() => import('#/booking/HelperTermsScreen')) },
  SubmitOrderScreen: { screen: lazy(() => import('#/booking/placement/SubmitOrderScreen/SubmitOrderScreen')) },
  RepeatMyBookingScreen: { screen: lazy(() => import('#/booking/repeat/RepeatMyBookingScreen')) },

  PaymentScreen: { screen: lazy(() => import('#/payments/PaymentsScreen/PaymentsScreen')) },
  AddCardScreen: { screen: lazy(() => import('#/payments/AddCardScreen')), ...titled('Add_Card_Details') },
  WalletTransactionsScreen: {
    screen: lazy(() => import('#/payments/history/WalletTransactionsScreen')),
    ...titled('Wallet_transactions'),
  },
  AllTransactionsScreen: { screen: lazy(() => import('#/payments/history/AllTransactionsScreen')) },
  PartnerEarningDatesScreen: {
    screen: lazy(() => import('#/payments/history/PartnerEarningDatesScreen')),
    ...titled('Monthly'),
  },
  PartnerEarningsScreen: { screen: lazy(() => import('#/payments/history/PartnerEarningsScreen')), ...named },
  RefundScreen: { screen: lazy(() => import('#/payments/RefundScreen')), ...titled('Refund_wallet_amount') },
  AddAmountScreen: { screen: lazy(() => import('#/payments/topUp/AddAmountScreen')) },
  AddAmountSTCPayScreen: { screen: lazy(() => import('#/payments/topUp/AddAmountSTCPayScreen')), ...titled('Top_Up') },
  OTPAddAmountSTCPayScreen: {
    screen: lazy(() => import('#/payments/topUp/OTPAddAmountSTCPayScreen')),
    ...titled('Enter_otp'),
  },
  PaymentRedirectScreen: { screen: lazy(() => import('#/payments/hostedPages/PaymentRedirectScreen')) },
  AddCardRedirectScreen: { screen: lazy(() => import('#/payments/hostedPages/AddCardRedirectScreen')) },
  AddAmntApplePayRedirectScreen: {
    screen: lazy(() => import('#/payments/hostedPages/AddAmntApplePayRedirectScreen')),
  },
  CardPaymentsRedirectScreen: { screen: lazy(() => import('#/payments/hostedPages/CardPaymentsRedirectScreen')) },

  MyOrderScreen: { screen: lazy(() => import('#/orders/MyOrderScreen/MyOrderScreen')) },
  MyOrdersAndContracts: { screen: lazy(() => import('#/orders/MyOrdersAndContracts')) },
  RequestedOrderScreen: { screen: lazy(() => import('#/orders/MyOrderScreen/RequestedOrderScreen')) },
  CurrentOrderScreen: { screen: lazy(() => import('#/orders/MyOrderScreen/CurrentOrderScreen')) },
  CompletedOrderScreen: { screen: lazy(() => import('#/orders/MyOrderScreen/CompletedOrderScreen')) },
  CancelledOrderScreen: { screen: lazy(() => import('#/orders/MyOrderScreen/CancelledOrderScreen')) },
  CancellationCharges: { screen: lazy(() => import('#/orders/help/CancellationCharges')) },
  ExpressCancellationCharges: {
    screen: lazy(() => import('#/orders/help/ExpressCancellationCharges')),
    ...titled('Cancellation_Charges'),
  },
  OrderHelp: {
    screen: lazy(() => import('#/orders/help/OrderHelp')),
    header: { title: ({ orderID }: Params) => `${t('Support_order_No')} ${orderID}`, look: 'borderless' },
  },
  OrderSubHelp: { screen: lazy(() => import('#/orders/help/OrderSubHelp')), ...labelled('borderless') },
  HelpConcern: {
    screen: lazy(() => import('#/orders/help/HelpConcern')),
    header: { title: ({ orderID }: Params) => `${t('Help_Order_No')} ${orderID}` },
  },
  CancelOrder: { screen: lazy(() => import('#/orders/help/CancelOrder')), ...labelled() },
  RequestedOrderDetailsScreen: { screen: lazy(() => import('#/orders/details/RequestedOrderDetailsScreen')) },
  CurrentOrderDetailsScreen: { screen: lazy(() => import('#/orders/details/CurrentOrderDetailsScreen')) },
  CompleteOrderDetailsScreen: { screen: lazy(() => import('#/orders/details/CompleteOrderDetailsScreen')) },
  OrderUpdateScreen: { screen: lazy(() => import('#/orders/updates/OrderUpdateScreen')) },
  SharedOrderScreen: { screen: lazy(() => import('#/orders/details/SharedOrderScreen')) },
  NewlyPlacedOrder: { screen: lazy(() => import('#/orders/details/NewlyPlacedOrder')) },
  TrackInMap: { screen: lazy(() => import('#/orders/maps/TrackInMap')) },
  CurrentOrderTrackInMap: { screen: lazy(() => import('#/orders/maps/CurrentOrderTrackInMap')) },
  NotificationScreen: { screen: lazy(() => import('#/notifications/NotificationScreen')) },

  InvoiceScreen: { screen: lazy(() => import('#/documents/InvoiceScreen')) },
  StatementScreen: { screen: lazy(() => import('#/documents/StatementScreen')) },
  InvoiceListScreen: { screen: lazy(() => import('#/documents/InvoiceList')) },
  PDFViewer: { screen: lazy(() => import('#/documents/PDFViewer')), ...titled('Invoice') },
  ExpressInvoiceScreen: { screen: lazy(() => import('#/documents/ExpressInvoiceScreen')) },

  MonthlyContractMapScreen: {
    screen: lazy(() => import('#/contracts/MonthlyContractMapScreen/MonthlyContractMapScreen')),
  },
  MonthlyContractAddressScreen: { screen: lazy(() => import('#/contracts/MonthlyContractAddressScreen')) },
  MonthlyContractPaymentScreen: { screen: lazy(() => import('#/contracts/MonthlyContractPaymentScreen')) },
  MonthlyContractListScreen: { screen: lazy(() => import('#/contracts/MonthlyContractListScreen')) },
  MenuContractList: { screen: lazy(() => import('#/contracts/MenuContractList')) },
  ContractDetailsScreen: { screen: lazy(() => import('#/contracts/ContractDetailsScreen')) },
  DriverLocationScreen: { screen: lazy(() => import('#/contracts/DriverLocationScreen')) },
  TripsAndContractsScreen: { screen: lazy(() => import('#/trips/packages/TripsAndContractsScreen')) },
  ContractsListScreen: { screen: lazy(() => import('#/trips/packages/ContractsListScreen')) },
  MonthlyTripForm: { screen: lazy(() => import('#/trips/packages/MonthlyTripForm/MonthlyTripForm')) },
  MonthlyTrip: { screen: lazy(() => import('#/trips/packages/MonthlyTrip')) },
  MonthlyTripPaymentScreen: { screen: lazy(() => import('#/trips/packages/MonthlyTripPaymentScreen')) },
  MonthlyTripCitiesScreen: { screen: lazy(() => import('#/trips/packages/MonthlyTripCitiesScreen')) },
  TripsHomeScreen: { screen: lazy(() => import('#/trips/booking/TripsHomeScreen')) },
  TripsDropLocScreen: { screen: lazy(() => import('#/trips/booking/TripsDropLocScreen')) },
  TripsAutoCompleteLocScreen: { screen: lazy(() => import('#/trips/booking/TripsAutoCompleteLocScreen')) },
  TripsSubmitOrderScreen: { screen: lazy(() => import('#/trips/booking/TripsSubmitOrderScreen')) },
  TripDetailsScreen: { screen: lazy(() => import('#/trips/TripDetailsScreen')) },
  NewlyPlacedTripOrder: { screen: lazy(() => import('#/trips/booking/NewlyPlacedTripOrder')) },

  SelectShipmentScreen: { screen: lazy(() => import('#/express/SelectShipmentScreen')) },
  ShipmentLocScreen: { screen: lazy(() => import('#/express/ShipmentLocScreen')) },
  ShipmentCityScreen: {
    screen: lazy(() => import('#/express/ShipmentCityScreen')),
    ...titled('Select_City', 'grey'),
  },
  ShipmentInfoScreen: {
    screen: lazy(() => import('#/express/ShipmentInfoScreen/ShipmentInfoScreen')),
    ...titled('Shipment_Information', 'grey'),
  },
  NewlyPlacedExpressOrder: {
    screen: lazy(() => import('#/express/details/NewlyPlacedExpressOrder')),
    header: { title: ({ orderID }: Params) => `${t('order')} #${orderID}`, look: 'grey' },
  },
  RequestedExpressOrderDetails: { screen: lazy(() => import('#/express/details/RequestedExpressOrderDetails')) },
  CurrentExpressOrderDetails: { screen: expressOrderDetails },
  CompletedExpressOrderDetails: { screen: expressOrderDetails },
  CancelExpressOrder: { screen: lazy(() => import('#/express/details/CancelExpressOrder')), ...labelled() },
  ExpressOrderSummaryScreen: { screen: expressOrderDetails },
  ProhibitedItemsScreen: {
    screen: lazy(() => import('#/express/ProhibitedItems')),
    ...titled('prohibited_items', 'grey'),
  },

  AccountSummaryScreen: { screen: lazy(() => import('#/company/AccountSummaryScreen')), ...titled('Account_Summary') },
  AccountSummaryMonthsScreen: {
    screen: lazy(() => import('#/company/AccountSummaryMonthsScreen')),
    ...titled('Monthly'),
  },
  PayUsedCreditScreen: { screen: lazy(() => import('#/company/PayUsedCreditScreen')), ...titled('Pay_Used_Credit') },
  PayUsedCreditViaSTCPayScreen: {
    screen: lazy(() => import('#/company/PayUsedCreditViaSTCPayScreen')),
    ...titled('Pay_Used_Credit'),
  },
  OTPPayUsedCreditSTCPayScreen: {
    screen: lazy(() => import('#/company/OTPPayUsedCreditSTCPayScreen')),
    ...titled('Enter_otp'),
  },
  MonthlyStatementScreen: { screen: lazy(() => import('#/company/MonthlyStatementScreen')), ...named },
  MonthlyTransactionScreen: { screen: lazy(() => import('#/company/MonthlyTransactionScreen')) },
  MonthlyOrdersListScreen: { screen: lazy(() => import('#/company/MonthlyOrdersListScreen')), ...named },
  CurrentMonthCompOrdersListScreen: {
    screen: lazy(() => import('#/company/CurrentMonthCompOrdersListScreen')),
    ...titled('completed_orders'),
  },
  CurrentMonthCurrentOrdersListScreen: {
    screen: lazy(() => import('#/company/CurrentMonthCurrentOrdersListScreen')),
    ...titled('current_orders'),
  },
  OrderSummaryScreen: { screen: lazy(() => import('#/company/OrderSummaryScreen')) },

  SettingsScreen: { screen: lazy(() => import('#/account/SettingsScreen')) },
  LanguageScreen: { screen: lazy(() => import('#/account/LanguageScreen')) },
  ProfileScreen: { screen: lazy(() => import('#/account/profile/ProfileScreen')) },
  CompanyProfile: { screen: lazy(() => import('#/account/profile/CompanyProfile')) },
  PolicyScreen: { screen: lazy(() => import('#/account/PolicyScreen')) },
  TermsScreen: { screen: lazy(() => import('#/account/TermsScreen')) },
  TripsTermsScreen: { screen: lazy(() => import('#/account/TripsTermsScreen')), ...titled('Terms_of_use') },
  SupportScreen: { screen: lazy(() => import('#/account/SupportScreen')), ...titled('Reach_to_Support_Team') },
  SupportCenterMap: { screen: lazy(() => import('#/account/SupportCenterMap')) },
} satisfies Record<keyof ScreenParams, AppRoute>

export const routeNames = Object.keys(appRoutes) as (keyof ScreenParams)[]
