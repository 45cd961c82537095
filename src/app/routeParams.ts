import type { LoginData, PartnerDetails } from '#/auth/api'
import type { BookingDraft, RoutedDraft } from '#/booking/draft'
import type { PickupTime } from '#/booking/timeSlots'
import type { RouteName } from '#/core/navigation'
import type { StoryRecord } from '#/home/api'
import type { CardPageResults } from '#/payments/hostedPages/results'
import type { PlaceChoice } from '#/places/geocoder'

/**
 * Every route of the app with the parameters it is opened with; `undefined` takes none.
 * Screens open one another by these names: `openRoute('OTPScreen', { loginData })`.
 */
export type RouteParams = {
  // The root stack
  AuthLoadingScreen: undefined
  AuthLoading: { screen: 'CompanyDetailsScreen' | 'SignUpScreen' } | undefined
  Auth: undefined
  AppStack: undefined
  AppStackCompany: { isSkip?: boolean } | undefined
  VerifyDelivery: DeliveryLink | undefined
  VerifyDeliveryQA: DeliveryLink | undefined

  // Sign-in and registration
  LoginScreen: undefined
  OTPScreen: { loginData: LoginData }
  OTPScreenIOS: { loginData: LoginData }
  UserTypeScreen: undefined
  CompanyDetailsScreen: undefined
  CompanyVerifyPendingScreen: undefined
  SignUpScreen: undefined
  PartnerDetailsScreen: undefined
  ReferralScreen: { details: PartnerDetails }

  // The tab bars and what lies above them
  BottomTabHomeScreen: undefined
  BottomTabScreen: undefined
  Home: undefined
  Orders: { screen: 'MyOrderScreen'; params: RouteParams['MyOrderScreen'] } | undefined
  Support: undefined
  Wallet: undefined
  SubImages: { subImagesParent: StoryRecord }

  // Home screens
  InitialScreen: { isSkip?: boolean } | undefined
  MainScreen: undefined

  // Booking and placement
  HomeScreen: { orderID?: string; orderSuccess?: true; fromHelperTerms?: true } | undefined
  DropLocScreen: { orderDetails: BookingDraft }
  /** The search gives what was chosen to `onGoBack` before it closes; for a drop point also that nothing was. */
  AutoCompleteLocScreen:
    | { onGoBack: (choice: PlaceChoice) => void; isDropLocation?: false }
    | { onGoBack: (choice: PlaceChoice | false) => void; isDropLocation: true }
  HelperTermsScreen: { screen?: 'HomeScreen' | 'RepeatMyBookingScreen' } | undefined
  /** Another pick-up time is told to `onPickupTime`: the customer may still go back to the drop points. */
  SubmitOrderScreen: { orderDetails: RoutedDraft; onPickupTime?: (pickup: PickupTime) => void } & CardPageResults
  RepeatMyBookingScreen: { fromHelperTerms?: true } | undefined

  // Payments
  PaymentScreen: CardPageResults | undefined
  AddCardScreen: Later
  WalletTransactionsScreen: Later
  AllTransactionsScreen: Later
  PartnerEarningDatesScreen: Later
  PartnerEarningsScreen: { name: string }
  RefundScreen: Later
  AddAmountScreen: Later
  AddAmountSTCPayScreen: Later
  OTPAddAmountSTCPayScreen: Later
  PaymentRedirectScreen: Later
  /** Returns to `fromScreen`, with `returnParams` and `isCardAdded`. */
  AddCardRedirectScreen: { paymentLink: string; fromScreen?: RouteName; returnParams?: object } | undefined
  AddAmntApplePayRedirectScreen: Later
  /** Returns to one of the two screens, with `paymentRes` alone. */
  CardPaymentsRedirectScreen: { paymentLink: string; successScreen?: RouteName; errorScreen?: RouteName } | undefined

  // Orders
  MyOrderScreen: { index?: number } | undefined
  MyOrdersAndContracts: Later
  RequestedOrderScreen: Later
  CurrentOrderScreen: Later
  CompletedOrderScreen: Later
  CancelledOrderScreen: Later
  CancellationCharges: Later
  ExpressCancellationCharges: Later
  OrderHelp: { orderID: string }
  OrderSubHelp: { label: string }
  HelpConcern: { orderID: string }
  CancelOrder: { label: string }
  RequestedOrderDetailsScreen: Later
  CurrentOrderDetailsScreen: Later
  CompleteOrderDetailsScreen: Later
  OrderUpdateScreen: Later
  SharedOrderScreen: { orderID: string }
  NewlyPlacedOrder: { orderID: string; numberPopUp?: boolean }
  TrackInMap: Later
  CurrentOrderTrackInMap: Later
  NotificationScreen: Later

  // Documents
  InvoiceScreen: Later
  StatementScreen: Later
  InvoiceListScreen: Later
  PDFViewer: Later
  ExpressInvoiceScreen: Later

  // Monthly contracts, packages and their trips
  MonthlyContractMapScreen: { reload?: boolean } | undefined
  MonthlyContractAddressScreen: Later
  MonthlyContractPaymentScreen: Later
  MonthlyContractListScreen: Later
  MenuContractList: Later
  ContractDetailsScreen: Later
  DriverLocationScreen: Later
  TripsAndContractsScreen: Later
  ContractsListScreen: Later
  MonthlyTripForm: Later
  MonthlyTrip: Later
  MonthlyTripPaymentScreen: Later
  MonthlyTripCitiesScreen: Later
  TripsHomeScreen: Later
  TripsDropLocScreen: Later
  TripsAutoCompleteLocScreen: Later
  TripsSubmitOrderScreen: Later
  TripDetailsScreen: Later
  NewlyPlacedTripOrder: Later

  // Express shipments
  SelectShipmentScreen: Later
  ShipmentLocScreen: Later
  ShipmentCityScreen: Later
  ShipmentInfoScreen: Later
  NewlyPlacedExpressOrder: { orderID: string }
  RequestedExpressOrderDetails: Later
  CurrentExpressOrderDetails: Later
  CompletedExpressOrderDetails: Later
  CancelExpressOrder: { label: string }
  ExpressOrderSummaryScreen: Later
  ProhibitedItemsScreen: Later

  // Company credit and statements
  AccountSummaryScreen: Later
  AccountSummaryMonthsScreen: Later
  PayUsedCreditScreen: Later
  PayUsedCreditViaSTCPayScreen: Later
  OTPPayUsedCreditSTCPayScreen: Later
  MonthlyStatementScreen: { name: string }
  MonthlyTransactionScreen: Later
  MonthlyOrdersListScreen: { name: string }
  CurrentMonthCompOrdersListScreen: Later
  CurrentMonthCurrentOrdersListScreen: Later
  OrderSummaryScreen: Later

  // Account
  SettingsScreen: undefined
  LanguageScreen: undefined
  ProfileScreen: { isEdit?: boolean } | undefined
  CompanyProfile: { isEdit?: boolean } | undefined
  PolicyScreen: undefined
  TermsScreen: { userID?: string } | undefined
  /** "trips" for the terms of packages, anything else for those of contracts. */
  TripsTermsScreen: { from?: string } | undefined
  SupportScreen: Later
  SupportCenterMap: Later
}

/** Parameters of a route whose screen has not been built yet. */
type Later = Record<string, unknown> | undefined

/** What a delivery-verification link carries. */
export type DeliveryLink = { userID?: string; orderID?: string; driverID?: string; tripCode?: string }

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}
