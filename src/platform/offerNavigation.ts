/** Nobody steers a phone's app from outside. */
export const offerNavigation = (_navigation: object) => {}
