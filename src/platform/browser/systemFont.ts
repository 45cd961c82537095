/** What the phone itself writes, on any computer: in fonts that `#/ui/fonts` has loaded. */
export const systemFont = { fontFamily: 'Roboto-Regular' }
export const systemBold = { fontFamily: 'Roboto-Medium' }
