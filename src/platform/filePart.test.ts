import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { filePart } from '#/platform/filePart.ts'

/** Files of the phone by their addresses. Those of other apps can only be copied. */
const files = vi.hoisted(() => new Map([['content://cloud/bill.pdf', 'a bill']]))
vi.mock('react-native-blob-util', () => ({
  default: {
    fs: {
      dirs: { CacheDir: '/cache' },
      async cp(from: string, to: string) {
        const file = files.get(from)
        if (!file) throw new Error('no such file')
        files.set(`file://${to}`, file)
      },
      unlink: async (path: string) => files.delete(`file://${path}`),
    },
  },
}))
vi.mock('expo-file-system', () => ({
  File: class {
    constructor(readonly uri: string) {}
    bytes = async () => this.uri.startsWith('file:') && files.get(this.uri)
  },
}))

it('reads a file of another app by a copy, and deletes it', async () => {
  const read = async (uri: string) =>
    ((await filePart({ uri, type: 'application/pdf' })) as unknown as { bytes(): Promise<string> }).bytes()
  expect(await read('content://cloud/bill.pdf')).toBe('a bill')
  await expect(read('content://cloud/lost.pdf')).rejects.toThrow('no such file')
  expect([...files.keys()]).toEqual(['content://cloud/bill.pdf'])
})
