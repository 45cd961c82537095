import { combineReducers, configureStore, createAction, createReducer, type UnknownAction } from '@reduxjs/toolkit'
import { useSelector } from 'react-redux'
import { config } from '#/core/config'
import {
  keptIfSame,
  type Labour,
  type LocalizedName,
  type NotificationRecord,
  type OrderRecord,
  type OrderSection,
  type PacketCity,
  type PacketLimit,
  type Profile,
  type RequestedOrder,
  type SavedCard,
  type ShipmentInfo,
  type TruckSize,
} from '#/core/records'

/**
 * The state that screens share. It is never saved on the phone.
 * A null slice or list means that it has not been loaded.
 *
 *   const profile = useStore((state) => state.profile)      in a component
 *   dispatch(balanceAction(12.5))                           anywhere; the new value is there at once
 */

export type MapType = 'standard' | 'hybrid'

export const logoutAction = createAction('LOGOUT_CLEAR_STORE')
export const profileAction = createAction<Profile>('PROFILE')
export const currentOrdersAction = createAction<OrderRecord[] | null>('CURRENT_ORDERS')
export const completedOrdersAction = createAction<OrderSection[] | null>('COMPLETED_ORDERS')
export const cancelledOrdersAction = createAction<OrderSection[] | null>('CANCELLED_ORDERS')
export const requestedOrdersAction = createAction<OrderSection<RequestedOrder>[] | null>('REQUESTED_ORDERS')
export const notificationsAction = createAction<NotificationRecord[]>('NOTIFICATIONS')
export const cardsAction = createAction<Wallet['cardsList']>('CARDS_LIST')
export const hasAllCardsAction = createAction<Wallet['hasAllCards']>('HAS_ALL_CARDS')
export const balanceAction = createAction<Wallet['balance']>('BALANCE')
export const orderBookingTimeAction = createAction<LocalizedName>('ORDER_BOOKING_TIMINGS')
export const trucksAction = createAction<TruckSize[]>('TRUCKS')
export const skipLoginAction = createAction<boolean>('IS_LOGGEDIN_VIA_SKIP')
export const codePushUpdateAction = createAction<boolean>('IS_CODE_PUSH_UPDATE')
export const totalBytesAction = createAction<number>('TOTAL_BYTES')
export const receivedBytesAction = createAction<number>('RECEIVED_BYTES')
export const appUpdateAction = createAction<boolean>('APP_UPDATE')
export const mapTypeAction = createAction<MapType>('MAP_TYPE')
export const labourAction = createAction<Labour>('LABOUR')
export const packetCitiesAction = createAction<{ pickUpCities: PacketCity[]; deliveryCities: PacketCity[] }>(
  'PACKET_CITIES',
)
export const packetsMaxQtyAction = createAction<PacketLimit[]>('PACKET_MAX_QTY')
export const shipmentInfoAction = createAction<ShipmentInfo | null>('SHIPMENT_INFO')
export const tripCountAction = createAction<number | null>('TRIPS_COUNT')
export const currentTabAction = createAction<number>('CURRENT_TAB_INDEX')

// No screen reads the values of these actions yet.
export const currentOrdersCountAction = createAction<number>('CURRENT_ORDERS_COUNT')
export const socketAction = createAction<boolean>('IS_SOCKET_CONNECTED')
export const driverTripAcceptedAction = createAction<string>('DRIVER_TRIP_ACCEPTED')
export const appStateAction = createAction<'foreground' | 'background'>('APP_STATE')
export const favoutiteLocationsAction = createAction<object[] | null>('FOVOURITE_LOCATIONS')
export const StatubarTransulantAction = createAction<boolean>('STATUSBAR_TRANSLUCENT')

type Creator<Value> = { type: string; match: (action: UnknownAction) => action is { type: string; payload: Value } }

/** A slice whose whole value is replaced by the payload of one action. */
const replacedBy =
  <Value, Initial extends Value = Value>(creator: Creator<Value>, initial: Initial) =>
  (state: Value = initial, action: UnknownAction): Value =>
    creator.match(action) ? action.payload : state

/** A slice in which each field has its own action that replaces it. */
const fieldsBy =
  <State extends object>(initial: State, creators: { [Field in keyof State]: Creator<State[Field]> }) =>
  (state: State = initial, action: UnknownAction): State => {
    for (const field in creators) {
      const creator = creators[field]
      if (creator.match(action)) return { ...state, [field]: action.payload }
    }
    return state
  }

type Wallet = {
  cardsList: SavedCard[] | null
  /** Whether `cardsList` is the newest: undefined while it is being loaded, and null before that or after a failure. */
  hasAllCards: true | null | undefined
  /** Undefined while it is being loaded, and null before that or after a failure. */
  balance: number | null | undefined
}

type Orders = {
  currentOrders: OrderRecord[] | null
  completedOrders: OrderSection[] | null
  cancelledOrders: OrderSection[] | null
  requestedOrders: OrderSection<RequestedOrder>[] | null
  currentOrdersCount: number | null
}

const slices = combineReducers({
  /** Each new record is merged into the old one. Null for a guest, and until the user's record has been loaded. */
  profile: (state: Profile | null = null, action: UnknownAction): Profile | null =>
    profileAction.match(action) ? keptIfSame(state, { ...state, ...action.payload }) : state,
  orders: fieldsBy<Orders>(
    {
      currentOrders: null,
      completedOrders: null,
      cancelledOrders: null,
      requestedOrders: null,
      currentOrdersCount: null,
    },
    {
      currentOrders: currentOrdersAction,
      completedOrders: completedOrdersAction,
      cancelledOrders: cancelledOrdersAction,
      requestedOrders: requestedOrdersAction,
      currentOrdersCount: currentOrdersCountAction as Creator<number | null>,
    },
  ),
  notifications: fieldsBy<{ notifications: NotificationRecord[] | null }>(
    { notifications: null },
    { notifications: notificationsAction as Creator<NotificationRecord[] | null> },
  ),
  payments: fieldsBy<Wallet>(
    { cardsList: null, hasAllCards: null, balance: null },
    { cardsList: cardsAction, hasAllCards: hasAllCardsAction, balance: balanceAction },
  ),
  orderBookingTimings: replacedBy<LocalizedName | null>(orderBookingTimeAction, null),
  trucks: replacedBy<TruckSize[] | null>(trucksAction, null),
  labour: replacedBy<Labour | null>(labourAction, null),
  packetCities: replacedBy<{ pickUpCities: PacketCity[]; deliveryCities: PacketCity[] } | null>(
    packetCitiesAction,
    null,
  ),
  packetMaxQty: replacedBy<PacketLimit[] | null>(packetsMaxQtyAction, null),
  isCodePushUpdate: replacedBy<boolean | null>(codePushUpdateAction, null),
  codePushDownloadSize: fieldsBy(
    { totalBytes: 0, receivedBytes: 0 },
    { totalBytes: totalBytesAction, receivedBytes: receivedBytesAction },
  ),
  isLoggedInViaSkip: replacedBy<boolean | null>(skipLoginAction, null),
  isAppUpdate: replacedBy(appUpdateAction, false),
  mapType: replacedBy<MapType>(mapTypeAction, 'standard'),
  shipmentInfo: replacedBy<ShipmentInfo | null>(shipmentInfoAction, null),
  tripCountReducer: replacedBy<number | null>(tripCountAction, null),
  currentTabIndexReducer: createReducer({ indexContainer: [] as number[] }, (build) => {
    build.addCase(currentTabAction, ({ indexContainer }, { payload: tab }) => ({
      indexContainer: withTab(indexContainer, tab),
    }))
  }),

  // No screen reads these yet, nor `currentOrdersCount` of the orders.
  isSocketConnected: replacedBy<boolean | null>(socketAction, null),
  driverTripAccepted: replacedBy<string | null>(driverTripAcceptedAction, null),
  appState: replacedBy<'foreground' | 'background' | null>(appStateAction, null),
  favouriteLocations: replacedBy<object[] | null>(favoutiteLocationsAction, null),
  statusbarReducer: replacedBy(StatubarTransulantAction, true),
})

/** Adds a tab to the visited ones. Going back to an earlier tab removes those after it. */
const withTab = (history: number[], tab: number) =>
  history.includes(tab) ? history.slice(0, history.indexOf(tab) + 1) : [...history, tab]

const rootReducer: typeof slices = (state, action) => slices(logoutAction.match(action) ? undefined : state, action)

/** Logs the types of all actions in test deployments. Payloads hold personal data and are never logged. */
const logger = () => (next: (action: unknown) => unknown) => (action: unknown) => {
  console.info('action', (action as UnknownAction).type)
  return next(action)
}

export const createStore = () =>
  configureStore({
    reducer: rootReducer,
    middleware: (defaults) => {
      const middleware = defaults({ serializableCheck: false, immutableCheck: false })
      return config.ENVIRONMENT === 'qa' ? middleware.concat(logger) : middleware
    },
  })

export const store = createStore()
export const { dispatch, getState } = store
export type State = ReturnType<typeof getState>

export const useStore = useSelector.withTypes<State>()

const guest: Profile = {}
/** The signed-in user; an empty record for a guest. */
export const useProfile = () => useStore((state) => state.profile ?? guest)
