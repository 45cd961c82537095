import { beforeEach, expect, it } from 'vitest'
import type { OrderRecord } from '#/core/records'
import * as store from '#/core/store'
import { dropCurrentOrder, dropRequestedOrder, listRequests, nameOrder } from '#/orders/lists'

const { dispatch, getState } = store
const order = (orderID: string) => ({ orderID }) as OrderRecord
const day = (title: string, ...ids: string[]) => ({ title, data: ids.map(order) })

beforeEach(() => void dispatch(store.logoutAction()))

it('an order leaves its day, and takes the day along when it was the only one', () => {
  dropRequestedOrder('1')
  expect(getState().orders.requestedOrders).toBeNull()
  dispatch(store.requestedOrdersAction([day('2026/12/22', '1', '2'), day('2026/12/21', '3')]))
  dropRequestedOrder('3')
  dropRequestedOrder('2')
  expect(getState().orders.requestedOrders).toEqual([day('2026/12/22', '1')])
})

it('a name stands wherever the order does', () => {
  dispatch(store.currentOrdersAction([order('1'), order('2')]))
  dispatch(store.completedOrdersAction([day('2026/12/21', '3')]))
  const withoutNames = [listRequests.current.begin(), listRequests.completed.begin()]
  nameOrder('2', 'Sofa')
  nameOrder('3', 'Books')
  expect(withoutNames.map((isNewest) => isNewest())).toEqual([false, false])
  expect(getState().orders.currentOrders?.map(({ orderName }) => orderName)).toEqual([undefined, 'Sofa'])
  expect(getState().orders.completedOrders?.[0]?.data[0]?.orderName).toBe('Books')
})

it('an answer counts until a later request is answered or the list changes', () => {
  const { current, requested } = listRequests
  const [first, second, third] = [current.begin(), current.begin(), current.begin()]
  expect([second(), first(), third()]).toEqual([true, false, true])
  const early = current.begin()
  dispatch(store.currentOrdersAction([order('1')]))
  dropCurrentOrder('1')
  expect(early()).toBe(false)
  const beforeBooking = requested.begin()
  requested.dropAnswers()
  expect([beforeBooking(), requested.begin()()]).toEqual([false, true])
})
