/** Lets tests and the browser's console open screens that no button leads to: `tovrak.navigate('RefundScreen')`. */
export const offerNavigation = (navigation: object) => void Object.assign(globalThis, { tovrak: navigation })
