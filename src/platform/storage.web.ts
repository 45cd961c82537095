import { phone } from '#/platform/phone'

/** Separates the storage of the simulated Android phone from that of the iPhone. */
const own = (key: string) => `${phone.os}.${key}`

/** Tests fill the phone's storage by this key. */
const isFull = () => localStorage.getItem(own('storageIsFull')) !== null

export const storage = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(own(key)) || null,
  async set(key: string, value: string): Promise<boolean> {
    if (isFull()) return false
    localStorage.setItem(own(key), value)
    return true
  },
  async remove(keys: string[]): Promise<boolean> {
    if (isFull()) return false
    for (const key of keys) localStorage.removeItem(own(key))
    return true
  },
}
