import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { isOnline, onOnline } from '#/platform/network.ts'

const line = vi.hoisted(() => ({ atStart: {}, later: {}, change(_state: object) {} }))
vi.mock('@react-native-community/netinfo', () => ({
  fetch: async () => line.atStart,
  refresh: async () => line.later,
  // The library calls a new listener at once, before it returns.
  addEventListener(tell: (state: object) => void) {
    line.change = tell
    tell({ isConnected: true })
  },
}))

const none = { type: 'none', isConnected: false }
const unknown = { type: 'unknown', isConnected: false }

it.each([
  ['a connection', { type: 'wifi', isConnected: true }, none, true],
  ['no connection', none, none, false],
  ['a connection, which Android does not know at first', unknown, { type: 'wifi', isConnected: true }, true],
  ['no connection, which Android does not know at first', unknown, none, false],
  ['a connection of an unusual kind', unknown, unknown, true],
])('knows at the start that there is %s', async (_, atStart, later, isThere) => {
  Object.assign(line, { atStart, later })
  expect(await isOnline()).toBe(isThere)
})

it('tells that the connection is back only if it was lost', () => {
  const onBack = vi.fn()
  onOnline(onBack)
  const wifi = { type: 'wifi', isConnected: true }
  for (const state of [unknown, wifi, { type: 'cellular', isConnected: true }]) line.change(state)
  expect(onBack).not.toHaveBeenCalled()
  for (const state of [none, wifi, wifi]) line.change(state)
  expect(onBack).toHaveBeenCalledOnce()
})
