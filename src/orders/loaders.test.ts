import { beforeEach, expect, it, vi } from 'vitest'
import type { OrderRecord } from '#/core/records'
import { dispatch, getState, logoutAction } from '#/core/store'
import { getCancelledOrders, getCompletedOrders, getCurrentOrders, getRequestedOrders } from '#/orders/loaders'

vi.mock('#/core/session', () => ({ onSessionEnd() {}, signedInUser: () => '7' }))

beforeEach(() => void dispatch(logoutAction()))

const order = (orderID: string, totalPrice: number) =>
  ({ orderID, totalPrice, date: '2026-12-22', pickupLocation: [{ city: 'Riyadh' }] }) as OrderRecord

it.each([
  ['requested', getRequestedOrders],
  ['current', getCurrentOrders],
  ['completed', getCompletedOrders],
  ['cancelled', getCancelledOrders],
] as const)('a list of %s orders stays the same until it changes', async (list, load) => {
  const held = () => getState().orders[`${list}Orders`]
  const loaded = async (...orders: OrderRecord[]) => {
    vi.stubGlobal('fetch', async () => Response.json({ success: orders }))
    await load()
    return held()?.flatMap((one) => ('data' in one ? one.data : one)) ?? []
  }
  await loaded(order('1', 100), order('2', 200))
  const before = held()
  await loaded(order('1', 100), order('2', 200))
  expect(held()).toBe(before)
  const again = await loaded(order('3', 300), order('1', 100), order('2', 250))
  expect(again).toEqual([order('3', 300), order('1', 100), order('2', 250)])
})
