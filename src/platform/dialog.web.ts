import { createElement } from 'react'
import { t } from '#/core/translations'
import { DialogBox } from '#/platform/browser/DialogBox'
import { show } from '#/platform/browser/overlay'
import type { DialogButton } from '#/platform/types'

let last: Promise<unknown> = Promise.resolve()

/** One alert is open at a time: the next one waits for its answer. */
export function dialog(title: string, message = '', buttons: DialogButton[] = [{ text: t('ok') }]): void {
  const answer = last.then(() =>
    show<DialogButton>((onPress) => createElement(DialogBox, { title, message, buttons, onPress }), 'stays'),
  )
  last = answer
  void answer.then((button) => button.onPress?.())
}
