import { I18nManager } from 'react-native'

/** The side from which the app runs; fixed from start to start. */
export const isRightToLeft = (): boolean => I18nManager.isRTL

/** Holds from the next start on. */
export function forceRightToLeft(flag: boolean): void {
  I18nManager.allowRTL(flag)
  I18nManager.forceRTL(flag)
}
