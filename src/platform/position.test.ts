import Geolocation from '@react-native-community/geolocation'
import { beforeEach, expect, it, vi } from 'vitest'
import { phone } from '#/platform/phone'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { currentPosition, isPositionAllowed, lastPosition } from '#/platform/position.ts'

const app = vi.hoisted(() => ({ state: 'active' }))
vi.mock('#/platform/app', () => ({ appState: () => app.state }))
vi.mock('#/platform/permissions', () => ({
  isAllowed: async () => false,
  askAndroid: async () => true,
  inTurn: (ask: () => unknown) => ask(),
}))
vi.mock('@react-native-community/geolocation', () => ({
  default: { setRNConfiguration() {}, getCurrentPosition: vi.fn(), watchPosition: vi.fn(), clearWatch: vi.fn() },
}))

beforeEach(() => {
  app.state = 'active'
  vi.mocked(Geolocation.clearWatch).mockClear()
})

const found = (latitude: number, timestamp: number) => ({ coords: { latitude, longitude: 46 }, timestamp }) as never
const [before, now] = [found(24, Date.now() - 3 * 3_600_000), found(25, Date.now())]

it.each([
  ['android', 0],
  ['ios', 1],
] as const)('takes no position of hours ago for the present one (%s)', async (os, watches) => {
  phone.os = os
  // Phones first tell the last position that they know: Android unless it is older than asked for, an iPhone always.
  vi.mocked(Geolocation.getCurrentPosition).mockImplementation((tell, _, { maximumAge } = {}) =>
    tell(os === 'android' && maximumAge ? now : before),
  )
  vi.mocked(Geolocation.watchPosition).mockImplementation((tell) => {
    for (const next of [before, now]) queueMicrotask(() => tell(next))
    return 1
  })
  const here = { latitude: 25, longitude: 46 }
  expect(await Promise.all([currentPosition(), currentPosition()])).toEqual([here, here])
  expect(Geolocation.clearWatch).toHaveBeenCalledTimes(watches)
  expect(await lastPosition()).toEqual({ latitude: 24, longitude: 46 })
})

it('lets others wait for the answer to a question that is open already', async () => {
  phone.os = 'android'
  vi.mocked(Geolocation.getCurrentPosition).mockImplementation((tell) => tell(now))
  expect(await isPositionAllowed()).toBe(false)
  const asked = currentPosition()
  expect(await isPositionAllowed()).toBe(true)
  await asked
})

it('reads the position again if an iPhone’s question for the permission has taken too long', async () => {
  phone.os = 'ios'
  app.state = 'inactive'
  vi.mocked(Geolocation.getCurrentPosition)
    .mockImplementationOnce((_, fail) => fail?.({ code: 3 } as never))
    .mockImplementationOnce((tell) => tell(now))
  expect(await currentPosition()).toEqual({ latitude: 25, longitude: 46 })
})
