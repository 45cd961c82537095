import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { storage } from '#/platform/storage.ts'

vi.mock('@react-native-async-storage/async-storage', () => {
  const change = async () => {
    throw new Error('no space left on device')
  }
  return { default: { setItem: change, multiRemove: change } }
})

it('goes on if the phone can store nothing more', async () => {
  expect(await storage.set('localize', 'en')).toBe(false)
  expect(await storage.remove(['userID'])).toBe(false)
})
