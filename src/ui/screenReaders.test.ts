import type { GestureResponderEvent } from 'react-native'
import { expect, it, vi } from 'vitest'
import { phone } from '#/platform/phone'
// With the ending `.ts`, because Vitest otherwise takes the modules for the browser.
import { announce } from '#/ui/announce.ts'
import { rememberFocus } from '#/ui/focus.ts'
import { rememberPress } from '#/ui/lastPress'

const reader = vi.hoisted(() => ({
  announceForAccessibilityWithOptions: vi.fn(),
  sendAccessibilityEvent: vi.fn(),
}))
vi.mock('react-native', () => ({ AccessibilityInfo: reader }))

it('a message is spoken once: by the app on an iPhone, by Android itself on the other phones', () => {
  for (const os of ['ios', 'android'] as const) {
    phone.os = os
    announce(`Wrong code on ${os}`)
  }
  const spoken = reader.announceForAccessibilityWithOptions.mock.calls.map(([text]) => text)
  expect(spoken).toEqual(['Wrong code on ios'])
})

it('a closed panel sends the screen reader back to the button that opened it, if that is still there', () => {
  vi.useFakeTimers()
  const press = (button: object) => rememberPress({ currentTarget: button } as GestureResponderEvent)
  const [menu, deleted, inPanel] = [{ isConnected: true }, { isConnected: false }, { isConnected: true }]
  for (const button of [menu, deleted]) {
    press(button)
    const returnFocus = rememberFocus()
    press(inPanel)
    returnFocus()
    vi.runAllTimers()
  }
  vi.useRealTimers()
  expect(reader.sendAccessibilityEvent.mock.calls).toEqual([[menu, 'focus']])
})
