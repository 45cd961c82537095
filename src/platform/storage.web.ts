import { phone } from '#/platform/phone'

/** Each of the two phones has a storage of its own. */
const own = (key: string) => `${phone.os}.${key}`

export const storage = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(own(key)),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(own(key), value),
  remove: async (keys: string[]): Promise<void> => {
    for (const key of keys) localStorage.removeItem(own(key))
  },
}
