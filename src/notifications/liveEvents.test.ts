import { beforeEach, expect, it, vi } from 'vitest'
import type { NotificationRecord, OrderRecord } from '#/core/records'
import * as store from '#/core/store'
import { openLiveEvents } from '#/notifications/liveEvents'
import { getCompletedOrders, getCurrentOrders, getRequestedOrders } from '#/orders/loaders'

const line = vi.hoisted(() => ({ hear(_event: string, _payload: object) {} }))
vi.mock('socket.io-client', () => ({
  io: () => ({ io: { on() {} }, on() {}, onAny: (hear: typeof line.hear) => Object.assign(line, { hear }) }),
}))
vi.mock('#/core/session', () => ({ onSessionEnd() {}, signedInUser: () => '7', customerID: () => '7' }))

const { dispatch, getState } = store
const asked: string[] = []

beforeEach(() => {
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(new URL(address).pathname.split('/').pop() ?? '')
    return new Response('{}')
  })
  asked.length = 0
  dispatch(store.logoutAction())
  openLiveEvents('7')
})

const emit = async (event: string, payload: object) => {
  line.hear(event, payload)
  await new Promise(setImmediate)
}

const orders = (ids: string[]) => ids.map((orderID) => ({ orderID, date: '' }) as OrderRecord)
const days = (ids: string[]) => (ids.length > 0 ? [{ title: '2026/12/22', data: orders(ids) }] : [])

/** The ids of the orders in each list that has been loaded. */
type Held = { requested?: string[]; current?: string[]; completed?: string[] }

const [requested, current, completed, cancelled, count, balance] = [
  'userRequestedOrders',
  'currentOrdersOfSpecificUser',
  'completedOrdersOfSpecificUser',
  'allUserCancelledOrders',
  'userCurrentOrdersCount',
  'balanceInWallet',
]

it.each<[event: string, payload: object, held: Held, loadedAgain: string[], currentLeft?: string[]]>([
  ['TRIP_ACCEPTED', { orderID: 1 }, { requested: ['2'], current: ['1'] }, [current], ['1']],
  ['TRIP_ACCEPTED', { orderID: 1 }, { requested: ['2'], current: [] }, [requested], []],
  ['TRIP_ACCEPTED', { orderID: 1 }, {}, []],
  ['TRIP_COMPLETED', { orderID: 1 }, { current: ['2'], completed: [] }, [current], ['2']],
  ['TRIP_COMPLETED', { orderID: 1, isPaymentDone: true }, { current: ['1', '2'], completed: [] }, [completed], ['2']],
  ['TRIP_COMPLETED', { orderID: 1, isPaymentDone: true }, { completed: ['1'] }, []],
  ['DRIVER_TRIP_STARTED', { orderID: '1' }, { requested: ['1'], current: [] }, [requested, current, count], []],
  ['DRIVER_TRIP_STARTED', { orderID: '1' }, { requested: ['2'], current: ['1'] }, [], ['1']],
  ['DRIVER_CANCELLED_ORDER', { orderID: '1' }, { requested: ['1'], current: ['2'] }, [requested, current], ['2']],
  ['ALL-DRIVERS-CANCELLED-ORDER', { orderID: '1' }, { requested: ['2'], current: ['1'] }, [count, requested], []],
  ['ALL-DRIVERS-CANCELLED-ORDER', { orderID: '1' }, { requested: ['1'] }, []],
  ['USER_CANCELLED_ORDER', { userID: 7 }, { requested: ['1'], current: [] }, [requested, current, cancelled], []],
  ['USER_CANCELLED_ORDER', { userID: 8 }, {}, []],
  ['PACKET_ASSIGNED_BY_ADMIN', {}, { requested: ['1'], current: [] }, [count, current, requested], []],
  ['PACKET_ASSIGNED_BY_ADMIN', {}, { requested: [], current: [] }, [count], []],
  ['PACKET_TRIP_COMPLETED_BY_ADMIN', { orderID: '1' }, { current: ['1'] }, [count, completed], []],
  ['PACKET_CANCELLED_BY_ADMIN', { orderID: '1' }, { current: ['1'] }, [balance, cancelled, count], []],
  ['PACKET_CANCELLED_BY_ADMIN', { orderID: '1' }, {}, [balance, cancelled, count, requested]],
])('%s %j with %j loads again: %j', async (event, payload, held, loadedAgain, currentLeft) => {
  if (held.requested) dispatch(store.requestedOrdersAction(days(held.requested)))
  if (held.current) dispatch(store.currentOrdersAction(orders(held.current)))
  if (held.completed) dispatch(store.completedOrdersAction(days(held.completed)))
  await emit(event, payload)
  expect(asked.toSorted()).toEqual(loadedAgain.toSorted())
  expect(getState().orders.currentOrders?.map(({ orderID }) => orderID)).toEqual(currentLeft)
})

it.each([
  ['DRIVER_TRIP_STARTED', current, getCurrentOrders],
  ['TRIP_COMPLETED', completed, getCompletedOrders],
  ['ALL-DRIVERS-CANCELLED-ORDER', requested, getRequestedOrders],
])('%s: %s that was on its way is asked for again', async (event, list = '', load) => {
  const answers = [[], orders(['1'])]
  let arrive = () => {}
  const arrival = new Promise<void>((resolve) => (arrive = resolve))
  vi.stubGlobal('fetch', async (address: string) => {
    if (!address.includes(list)) return new Response('{}')
    const success = answers.shift()
    await arrival
    return new Response(JSON.stringify({ success }))
  })
  const loading = load()
  line.hear(event, { orderID: '1' })
  arrive()
  await loading
  expect(JSON.stringify(getState().orders)).toContain('"orderID":"1"')
})

it('leaves a company’s delivered order among the current ones until it is paid', async () => {
  dispatch(store.profileAction({ registeredAs: 'company' }))
  dispatch(store.currentOrdersAction(orders(['1'])))
  dispatch(store.completedOrdersAction([]))
  await emit('TRIP_COMPLETED', { orderID: '1' })
  expect(getState().orders.currentOrders).toMatchObject([{ orderID: '1' }])
  expect(asked.toSorted()).toEqual([completed, current])
  await emit('TRIP_COMPLETED', { orderID: '1', isPaymentDone: true })
  expect(getState().orders.currentOrders).toEqual([])
})

it('puts news before the notices that are there, each once, and never into an empty list', async () => {
  const types = () => getState().notifications.notifications?.map(({ type }) => type)
  await emit('TRIP_ACCEPTED', { orderID: '1' })
  expect(types()).toBeUndefined()

  dispatch(store.notificationsAction([{ type: 'ALL-USERS', notificationID: '5' } as NotificationRecord]))
  await emit('TRIP_ACCEPTED', { orderID: '1' })
  await emit('TRIP_ACCEPTED', { orderID: 1 })
  await emit('TRIP_COMPLETED', { orderID: '1' })
  await emit('USER-NOTIFICATION-BEFORE-PICKUP-TIME', { notificationID: 5, type: 'USER-ALERT-NOTIFICATION' })
  await emit('ALL-USERS-FROM-ADMIN', { notificationID: '5' })
  expect(types()).toEqual(['ALL-USERS', 'TRIP-ENDED', 'TRIP-ACCEPTED', 'ALL-USERS'])
})
