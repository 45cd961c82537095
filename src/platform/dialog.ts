import { Alert } from 'react-native'
import { t } from '#/core/translations'
import { appState, onAppState } from '#/platform/app'
import { phone } from '#/platform/phone'
import type { DialogButton } from '#/platform/types'

/** Shows each alert that waits for an answer. Only the first one is open: on Android, a second one would close it. */
const waiting: (() => void)[] = []

/** Shows the system's alert. It closes only by one of its buttons. */
export function dialog(title: string, message = '', buttons: DialogButton[] = [{ text: t('ok') }]): void {
  const answer = (onPress?: () => void) => {
    // The same alert can be open twice.
    if (waiting[0] !== show) return
    waiting.shift()
    openFirst()
    onPress?.()
  }
  const show = () =>
    Alert.alert(
      title,
      message,
      buttons.map((button) => ({ ...button, onPress: () => answer(button.onPress) })),
      { cancelable: false },
    )
  waiting.push(show)
  if (waiting.length === 1) openFirst()
}

let isLost = false

function openFirst() {
  isLost = appState() === 'background'
  waiting[0]?.()
}

/**
 * Phones never show an alert that comes while the app is in the background. Android can also lose an open one then, so
 * there it is shown anew after each return.
 */
onAppState((next) => {
  if (next === 'active' && (isLost || phone.os === 'android')) openFirst()
})
