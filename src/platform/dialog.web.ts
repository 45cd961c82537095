import { createElement } from 'react'
import { t } from '#/core/translations'
import { DialogBox } from '#/platform/browser/DialogBox'
import { show } from '#/platform/browser/overlay'
import type { DialogButton } from '#/platform/types'

export function dialog(title: string, message = '', buttons: DialogButton[] = [{ text: t('ok') }]): void {
  void show<DialogButton>((onPress) => createElement(DialogBox, { title, message, buttons, onPress }), 'stays').then(
    (button) => button.onPress?.(),
  )
}
