import type { LoginData, PartnerDetails } from '#/auth/api'
import type { BookingDraft, RoutedDraft } from '#/booking/draft'
import type { ContractDraft } from '#/contracts/draft'
import type { ContractInvoice } from '#/contracts/order'
import type { RouteName } from '#/core/navigation'
import type {
  DeliveryProgress,
  DriverOffer,
  HelpOption,
  LocalizedName,
  LocationEntry,
  MonthlyContract,
  MonthlyPriceQuote,
  MonthlyTripPackage,
  OrderRecord,
  PacketCity,
  PickupTime,
  StatementMonth,
  SubHelpOption,
  SupportCenter,
} from '#/core/records'
import type { TextKey } from '#/core/translations'
import type { ExpressDraft, ShipmentStop } from '#/express/draft'
import type { StoryRecord } from '#/home/api'
import type { DeliveryLink } from '#/home/links'
import type { CardPageResults } from '#/payments/hostedPages/results'
import type { FoundPlace, PlaceChoice } from '#/places/geocoder'
import type { PackageDraft } from '#/trips/packages/draft'

/** The routes outside the route table, with their parameters. */
type OuterParams = {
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

  // The tab bars and the screens above them
  BottomTabHomeScreen: undefined
  BottomTabScreen:
    | { screen: 'Home'; params: { screen: 'HomeScreen' | 'MonthlyTripForm' | 'MonthlyContractMapScreen' } }
    | undefined
  Home: undefined
  /** `pop` closes the screens above the order lists. */
  Orders: { screen: 'MyOrderScreen'; params: RouteParams['MyOrderScreen']; pop: true } | undefined
  Support: undefined
  Wallet: undefined
  SubImages: { subImagesParent: StoryRecord }
}

/** The screens that every stack of the signed-in trees holds. Each has its entry in routes.tsx. */
export type ScreenParams = {
  // Home screens
  InitialScreen: { isSkip?: boolean } | undefined
  MainScreen: undefined

  // Booking and placement
  HomeScreen: { orderID?: string; orderSuccess?: true; fromHelperTerms?: true } | undefined
  /** Calls `onPickupTime` after the pick-up time was changed on the next page, for the form below. */
  DropLocScreen: { orderDetails: BookingDraft; onPickupTime?: (pickup: PickupTime) => void }
  /** Gives the chosen place to `onGoBack` before it closes. */
  AutoCompleteLocScreen: PlaceSearch
  HelperTermsScreen: { screen?: 'HomeScreen' | 'RepeatMyBookingScreen' } | undefined
  /** Calls `onPickupTime` after a change of the pick-up time, for the page of the drop points below this one. */
  SubmitOrderScreen: { orderDetails: RoutedDraft; onPickupTime?: (pickup: PickupTime) => void } & CardPageResults
  RepeatMyBookingScreen: ({ fromHelperTerms?: true } & CardPageResults) | undefined

  // Payments
  PaymentScreen: ({ isAmountAdded?: true } & CardPageResults) | undefined
  AddCardScreen: undefined
  WalletTransactionsScreen: undefined
  AllTransactionsScreen: undefined
  PartnerEarningDatesScreen: undefined
  PartnerEarningsScreen: { name: string; dateObj: StatementMonth }
  RefundScreen: CardPageResults | undefined
  AddAmountScreen: CardPageResults | undefined
  AddAmountSTCPayScreen: undefined
  OTPAddAmountSTCPayScreen: { details: StcPayRequest }
  PaymentRedirectScreen: { paymentLink?: string } | undefined
  /** Returns to `fromScreen`, with `isCardAdded`. */
  AddCardRedirectScreen: { paymentLink: string; fromScreen?: RouteName } | undefined
  AddAmntApplePayRedirectScreen: { paymentLink?: string } | undefined
  /** Returns to one of the two screens, with `paymentRes`. `noteID` is from `payments/purchaseNotes.ts`. */
  CardPaymentsRedirectScreen:
    | { paymentLink: string; noteID?: string; successScreen?: RouteName; errorScreen?: RouteName }
    | undefined

  // Orders
  MyOrderScreen: ({ index?: number } & CardPageResults) | undefined
  MyOrdersAndContracts: { index?: number } | undefined
  RequestedOrderScreen: undefined
  CurrentOrderScreen: undefined
  CompletedOrderScreen: undefined
  CancelledOrderScreen: undefined
  CancellationCharges: { orderID: string; userID?: string }
  ExpressCancellationCharges: { orderID: string; userID?: string }
  OrderHelp: HelpSubject & { orderID: string; subRoleType: 'driver' | 'request' | 'current' }
  OrderSubHelp: HelpSubject & CancelKind & { optionDetails: HelpOption }
  HelpConcern: { orderID: string; optionDetails: HelpOption }
  CancelOrder: HelpSubject & CancelKind & { subject: SubHelpOption }
  RequestedOrderDetailsScreen: { orderID: string; numberPopUp?: boolean; tripDetails?: MonthlyTripPackage }
  CurrentOrderDetailsScreen: { orderID: string }
  CompleteOrderDetailsScreen: { orderID: string }
  OrderUpdateScreen: {
    name: string
    pickUp: DeliveryProgress['pickupPoints'] | null
    delivery: DeliveryProgress['deliveryPoints'] | null
    /** These add the times and the route of a completed order. */
    isCompleted?: true
    acceptedDate?: string
    orderDetails?: OrderRecord
  }
  SharedOrderScreen: { orderID: string }
  NewlyPlacedOrder: { orderID: string; numberPopUp?: boolean }
  TrackInMap: OrderRoute
  /** Without `userID`, as for guests, the driver's position is not loaded. */
  CurrentOrderTrackInMap: OrderRoute & {
    userID?: string
    orderID: string
    driverID: DriverOffer['driverID']
    deliveryInformation?: DeliveryProgress | false
  }
  NotificationScreen: undefined

  // Documents
  /** Here `invoiceID` is a record with two ids. For an express invoice it is the id itself. */
  InvoiceScreen: { invoiceID: Pick<OrderRecord, 'invoiceID' | 'orderID'> } & InvoiceOptions
  ExpressInvoiceScreen: { invoiceID: string } & InvoiceOptions
  StatementScreen: undefined
  InvoiceListScreen: { dateObj: { day: number; month: number; year: number } }
  PDFViewer: { url: string } | undefined

  // Monthly contracts, packages and their trips
  MonthlyContractMapScreen: { reload?: boolean } | undefined
  MonthlyContractAddressScreen: { cityObject: LocalizedName; onGoBack: (place: FoundPlace) => void }
  MonthlyContractPaymentScreen: { contract: ContractDraft; invoice: ContractInvoice } & CardPageResults
  MonthlyContractListScreen: undefined
  MenuContractList: undefined
  ContractDetailsScreen: { contractID: string; contractDetails: MonthlyContract }
  DriverLocationScreen: { driverID: string }
  TripsAndContractsScreen: { index?: number } | undefined
  ContractsListScreen: undefined
  MonthlyTripForm: undefined
  MonthlyTrip: undefined
  MonthlyTripPaymentScreen: {
    package: PackageDraft
    invoice: MonthlyPriceQuote & { tripEndDate: string }
  } & CardPageResults
  MonthlyTripCitiesScreen: { Goback: (city: LocalizedName) => void }
  TripsHomeScreen: { tripDetails: MonthlyTripPackage; orderID?: string; orderSuccess?: true }
  TripsDropLocScreen: { tripDetails: MonthlyTripPackage; orderDetails: BookingDraft }
  TripsAutoCompleteLocScreen: PlaceSearch
  TripsSubmitOrderScreen: { tripDetails: MonthlyTripPackage; orderDetails: RoutedDraft }
  TripDetailsScreen: { tripID: string; tripDetails: MonthlyTripPackage }
  NewlyPlacedTripOrder: {
    orderID: string
    tripID: string
    userID: string
    numberPopUp?: boolean
    tripDetails: MonthlyTripPackage
  }

  // Express shipments
  SelectShipmentScreen: { orderID?: string; orderSuccess?: true } | undefined
  ShipmentCityScreen: {
    type: ShipmentStop['type']
    selectedPickUpCity?: PacketCity
    selectedDropCity?: PacketCity
    onGoBack: (stop: ShipmentStop) => void
  }
  ShipmentLocScreen: { type: ShipmentStop['type']; city: PacketCity; onGoBack: (stop: ShipmentStop) => void }
  ShipmentInfoScreen: { details: ExpressDraft } & CardPageResults
  NewlyPlacedExpressOrder: { orderID: string }
  RequestedExpressOrderDetails: { orderID: string }
  CurrentExpressOrderDetails: { orderID: string }
  CompletedExpressOrderDetails: { orderID: string }
  CancelExpressOrder: HelpSubject & CancelKind & { subject: SubHelpOption }
  ExpressOrderSummaryScreen: { orderID: string }
  ProhibitedItemsScreen: undefined

  // Company credit and statements
  AccountSummaryScreen: ({ isPaid?: true } & CardPageResults) | undefined
  AccountSummaryMonthsScreen: undefined
  PayUsedCreditScreen: { amount: number } & CardPageResults
  PayUsedCreditViaSTCPayScreen: { usedCredit: number }
  OTPPayUsedCreditSTCPayScreen: { details: StcPayRequest }
  MonthlyStatementScreen: { name: string; dateObj: StatementMonth }
  MonthlyTransactionScreen: { dateObj: StatementMonth }
  MonthlyOrdersListScreen: { name: string; dateObj: StatementMonth }
  CurrentMonthCompOrdersListScreen: undefined
  CurrentMonthCurrentOrdersListScreen: undefined
  OrderSummaryScreen: { orderID: string }

  // Account
  SettingsScreen: undefined
  LanguageScreen: undefined
  ProfileScreen: { isEdit?: boolean } | undefined
  CompanyProfile: { isEdit?: boolean } | undefined
  PolicyScreen: undefined
  TermsScreen: { userID?: string } | undefined
  /** "trips" for the terms of packages, anything else for those of contracts. */
  TripsTermsScreen: { from?: string } | undefined
  SupportScreen: undefined
  SupportCenterMap: { address: SupportCenter }
}

/** Screens open one another by these names: `openRoute('OTPScreen', { loginData })`. */
export type RouteParams = OuterParams & ScreenParams

type PlaceSearch = { onGoBack: (choice: PlaceChoice) => void; isDropLocation?: boolean }

/** The order and the driver about which the customer asks for help. */
type HelpSubject = { order?: OrderRecord; driverID: DriverOffer['driverID']; driverCount: number }
type CancelKind = { type: 'Cancel Request' | 'Cancel Order' | 'Cancel Driver'; label: TextKey }

type OrderRoute = { pickupLoc: LocationEntry; targetLoc: LocationEntry[] }

type InvoiceOptions = { noDownload?: true; completedDate?: string }

/** An STC Pay payment that waits for its one-time code. */
type StcPayRequest = {
  otpRef: string
  stcPayRef: string
  userID: string
  amount: string | number
  mobileNumber: string
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}
