import { phone } from '#/platform/phone'

/** Separates the storage of the simulated Android phone from that of the iPhone. */
const own = (key: string) => `${phone.os}.${key}`

export const storage = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(own(key)),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(own(key), value),
  remove: async (keys: string[]): Promise<void> => {
    for (const key of keys) localStorage.removeItem(own(key))
  },
}
