/** What the phone itself writes; where the machine has no Arabic font, the app's own steps in. */
export const systemFont = { fontFamily: 'system-ui, Roboto-Regular, sans-serif' }
