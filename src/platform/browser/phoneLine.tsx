import type { ComponentProps } from 'react'
import { listeners } from '#/core/listeners'
import { Banner } from '#/platform/browser/Banner'
import { show } from '#/platform/browser/overlay'
import { phoneID } from '#/platform/browser/phoneID'
import { phone } from '#/platform/phone'
import type { PushMessage } from '#/platform/types'

/** Receives text messages and pushes from the local services for the simulated phone. */

type Message =
  { kind: 'text'; to: string; text: string; link?: string; isAsked: boolean } | ({ kind: 'push' } & PushMessage)

const texts = listeners<[text: string]>()
/** The newest message while nobody listens: here it can arrive before the code screen has opened. */
let unread: string | undefined
export function onText(handler: (text: string) => void) {
  if (unread !== undefined) setTimeout(handler, 0, unread)
  unread = undefined
  return texts.add((text) => {
    unread = undefined
    handler(text)
  })
}

const pushes = listeners<[message: PushMessage]>()
export const onPush = pushes.add

/** The code of the newest text message, which an iPhone offers above its keyboard. */
let code: string | undefined
const codes = listeners()
export const offeredCode = () => code
export const onOfferedCode = codes.add
export function offerCode(next: string | undefined) {
  code = next
  codes.tell()
}

type BannerOptions = Pick<ComponentProps<typeof Banner>, 'onPress' | 'onOutdated'>
export const banner = (title: string, text: string, options?: BannerOptions) =>
  void show<void>((done) => <Banner title={title} text={text} {...options} onGone={() => done()} />, 'passes')

/** Compares the last nine digits, since a number can have a country code or not. */
const isOwnNumber = (number: string) => localStorage.getItem(`${phone.os}.mobileNumber`)?.slice(-9) === number.slice(-9)

new EventSource(`/phone/line?phone=${phoneID()}`).addEventListener('message', ({ data }) => {
  const message = JSON.parse(data) as Message
  // Messages that no phone has requested are shown only by the phone on which their customer is signed in.
  if (message.kind === 'text' && !message.isAsked && !isOwnNumber(message.to)) return
  if (message.kind === 'text' && message.link) {
    const link = new URL(message.link, location.origin).href
    banner('Tovrak', `${message.text} ${link}`, { onPress: () => window.postMessage({ link }, location.origin) })
  } else if (message.kind === 'text') {
    // A used code must not cover what the app then says.
    banner('Tovrak', message.text, { onOutdated: onOfferedCode })
    if (phone.os === 'ios') offerCode(/\d{4}/.exec(message.text)?.[0])
    unread = message.text
    texts.tell(message.text)
  } else if (document.visibilityState === 'visible') {
    pushes.tell(message)
  } else banner(message.title, message.body)
})
