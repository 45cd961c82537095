/** Fonts for the texts of the simulated phone itself. `#/ui/fonts` loads them. */
export const systemFont = { fontFamily: 'Roboto-Regular' }
export const systemBold = { fontFamily: 'Roboto-Medium' }
