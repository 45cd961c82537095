import { Platform } from 'react-native'

/** The phone that the app runs on. */
export const phone: { os: 'android' | 'ios'; apiLevel: number } = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  apiLevel: Platform.OS === 'android' ? Platform.Version : 0,
}
