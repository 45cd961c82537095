/** The simulated phone: an iPhone if the page's address contains `phone=ios`, otherwise an Android phone. */
export const phone: { os: 'android' | 'ios'; apiLevel: number } = {
  os: new URLSearchParams(globalThis.location?.search).get('phone') === 'ios' ? 'ios' : 'android',
  apiLevel: 34,
}
