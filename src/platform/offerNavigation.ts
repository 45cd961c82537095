/** Only tests in the browser use it. */
export const offerNavigation = (_navigation: object) => {}
