import { Banner } from '#/platform/browser/Banner'
import { show } from '#/platform/browser/overlay'
import { phone } from '#/platform/phone'
import { randomId } from '#/platform/randomId'
import type { PushMessage } from '#/platform/types'

/** The network side of the phone that the browser plays: text messages and pushes of the local services reach it here. */

type Message = { kind: 'text'; to: string; text: string; link?: string } | ({ kind: 'push' } & PushMessage)

const phoneKey = `${phone.os}.phoneID`
export const phoneID = localStorage.getItem(phoneKey) ?? randomId()
localStorage.setItem(phoneKey, phoneID)

const textListeners = new Set<(text: string) => void>()
/** A message that came just before anyone read: a phone's network is slower than this one. */
let unread: string | undefined
const pushListeners = new Set<(message: PushMessage) => void>()

const subscribe =
  <Handler,>(listeners: Set<Handler>) =>
  (handler: Handler) => {
    listeners.add(handler)
    return () => void listeners.delete(handler)
  }

export function onText(handler: (text: string) => void) {
  if (unread !== undefined) setTimeout(handler, 0, unread)
  unread = undefined
  return subscribe(textListeners)(handler)
}
export const onPush = subscribe(pushListeners)

/** The code of the newest text message, for the phone that offers it above the keyboard. */
let code: string | undefined
const codeListeners = new Set<() => void>()
export const offeredCode = () => code
export const onOfferedCode = subscribe(codeListeners)
export function offerCode(next: string | undefined) {
  code = next
  for (const listener of codeListeners) listener()
}

export const banner = (title: string, text: string, onPress?: () => void) =>
  void show<void>((done) => <Banner title={title} text={text} onPress={onPress} onGone={() => done()} />, 'passes')

new EventSource(`/phone/line?phone=${phoneID}`).addEventListener('message', ({ data }) => {
  const message = JSON.parse(data) as Message
  if (message.kind === 'text' && message.link) {
    const link = new URL(message.link, location.origin).href
    banner('Tovrak', `${message.text} ${link}`, () => window.postMessage({ link }, location.origin))
  } else if (message.kind === 'text') {
    banner('Tovrak', message.text)
    if (phone.os === 'ios') offerCode(/\d{4}/.exec(message.text)?.[0])
    unread = textListeners.size === 0 ? message.text : undefined
    for (const listener of textListeners) listener(message.text)
  } else if (document.visibilityState === 'visible') {
    for (const listener of pushListeners) listener(message)
  } else banner(message.title, message.body)
})
