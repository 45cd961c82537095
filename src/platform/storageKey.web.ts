/** Whatever a browser loads, anybody can read: it gets no key. */
export const storageKey = { ACCESS_KEY_ID: '', SECRET_ACCESS_KEY: '' }
