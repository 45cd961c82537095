import { reloadAppAsync } from 'expo'
import { AppState, BackHandler, Platform } from 'react-native'
import { storage } from '#/platform/storage'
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

/** An iPhone's stacks take the swipe from the edge by themselves. */
export const onEdgeSwipe =
  (_handler: () => void): (() => void) =>
  () => {}

/** A new start of the whole app, by a link or by none; what is in the phone's storage stays. */
export const restartApp = ({ link }: { link?: string | null } = {}): void =>
  void storage.set('nextLink', link ?? '').then(() => reloadAppAsync())

/** An iPhone lets no app end itself: there it starts again. */
export const exitApp = (): void => (Platform.OS === 'android' ? BackHandler.exitApp() : restartApp())
