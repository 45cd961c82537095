import { appState, onAppState } from '#/platform/app'

/**
 * Tells whether the customer is here, each time he leaves the app or comes back. An iPhone also calls the app "inactive"
 * while it asks a question of its own or shows Apple's sheet: he has not left then.
 */
export function onPresence(handler: (isHere: boolean) => void): () => void {
  let isHere = appState() !== 'background'
  return onAppState((next) => {
    if (next === 'inactive' || isHere === (next === 'active')) return
    isHere = !isHere
    handler(isHere)
  })
}
