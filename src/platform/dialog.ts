import { Alert } from 'react-native'
import { t } from '#/core/translations'
import type { DialogButton } from '#/platform/types'

/** The phone's own alert: it stays until one of its buttons is pressed. */
export const dialog = (title: string, message = '', buttons: DialogButton[] = [{ text: t('ok') }]): void =>
  Alert.alert(title, message, buttons, { cancelable: false })
