/** Opens screens to which no control leads, for journeys and for the browser's console: `tovrak.navigate('RefundScreen')`. */
export const offerNavigation = (navigation: object) => void Object.assign(globalThis, { tovrak: navigation })
