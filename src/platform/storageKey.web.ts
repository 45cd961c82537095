/** Empty, because anybody can read what a browser loads. */
export const storageKey = { ACCESS_KEY_ID: '', SECRET_ACCESS_KEY: '' }
