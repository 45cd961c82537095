import { I18nManager } from 'react-native'

/** Whether the layout runs right to left. It changes only with a restart of the app. */
export const isRightToLeft = (): boolean => I18nManager.isRTL

/** Takes effect at the next start of the app. */
export function forceRightToLeft(flag: boolean): void {
  I18nManager.allowRTL(flag)
  I18nManager.forceRTL(flag)
}
