/** The page plays an Android phone, or an iPhone where its address asks for one. */
export const phone: { os: 'android' | 'ios'; apiLevel: number } = {
  os: new URLSearchParams(globalThis.location?.search).get('phone') === 'ios' ? 'ios' : 'android',
  apiLevel: 34,
}
