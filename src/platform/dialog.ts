import { Alert } from 'react-native'
import type { DialogButton } from '#/platform/types'

/** The phone's own alert: it stays until one of its buttons is pressed. */
export const dialog = (title: string, message = '', buttons: DialogButton[] = [{ text: 'OK' }]): void =>
  Alert.alert(title, message, buttons, { cancelable: false })
