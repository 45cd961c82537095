import { Alert } from 'react-native'
import { t } from '#/core/translations'
import type { DialogButton } from '#/platform/types'

/** Shows the system's alert. It closes only by one of its buttons. */
export const dialog = (title: string, message = '', buttons: DialogButton[] = [{ text: t('ok') }]): void =>
  Alert.alert(title, message, buttons, { cancelable: false })
