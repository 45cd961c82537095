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
] as const)(
  'a %s order that has not changed keeps its record, so that its card is not drawn again',
  async (list, load) => {
    const loaded = async (...orders: OrderRecord[]) => {
      vi.stubGlobal('fetch', async () => Response.json({ success: orders }))
      await load()
      return getState().orders[`${list}Orders`]?.flatMap((one) => ('data' in one ? one.data : one)) ?? []
    }
    const [first] = await loaded(order('1', 100), order('2', 200))
    const again = await loaded(order('3', 300), order('1', 100), order('2', 250))
    expect(again).toEqual([order('3', 300), order('1', 100), order('2', 250)])
    expect(again[1]).toBe(first)
  },
)
