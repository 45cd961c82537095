import { reloadAppAsync } from 'expo'
import { AppState, BackHandler, Platform } from 'react-native'
import { setNextLink } from '#/platform/nextLink'
import type { AppStateName } from '#/platform/types'

const named = (state: string): AppStateName => (state === 'active' || state === 'inactive' ? state : 'background')

export const appState = (): AppStateName => named(AppState.currentState ?? 'active')

export function onAppState(handler: (state: AppStateName) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => handler(named(state)))
  return () => subscription.remove()
}

/** The Android back key. The newest listener is asked first; true says that the press is taken. */
export function onBackKey(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** Only for the browser: on an iPhone, the navigation handles the back swipe itself. */
export const onEdgeSwipe =
  (_handler: () => void): (() => void) =>
  () => {}

/** Restarts the app, as if `link` had started it. The phone's storage stays. */
export const restartApp = ({ link }: { link?: string | null } = {}): void =>
  void setNextLink(link).then(() => reloadAppAsync())

/** Closes the app on Android. iPhones do not allow this, so there the app restarts. */
export const exitApp = (): void => (Platform.OS === 'android' ? BackHandler.exitApp() : restartApp())
