import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { dialog } from '#/platform/dialog.ts'
import { phone } from '#/platform/phone'

const app = vi.hoisted(() => ({
  state: 'active',
  onChange: (_state: string) => {},
  become(state: string) {
    app.state = state
    app.onChange(state)
  },
}))
vi.mock('#/platform/app', () => ({
  appState: () => app.state,
  onAppState: (handler: () => void) => Object.assign(app, { onChange: handler }),
}))

/** Android shows one alert, the newest. In the background no phone shows any. */
const alert = vi.hoisted(() => {
  const open = { title: '', press() {} }
  const show = (title: string, _message: string, [button]: { onPress: () => void }[]) =>
    app.state === 'active' && Object.assign(open, { title, press: button?.onPress })
  return { open, show: vi.fn(show) }
})
vi.mock('react-native', () => ({ Alert: { alert: alert.show } }))

it.each([
  ['android', 5],
  ['ios', 4],
] as const)('shows every alert on an %s phone, also one that came in the background', (os, times) => {
  phone.os = os
  alert.show.mockClear()
  const pressed: string[] = []
  const ask = (title: string) => dialog(title, '', [{ text: 'OK', onPress: () => pressed.push(title) }])
  ask('first')
  ask('second')
  app.become('background')
  app.become('active')
  expect(alert.open.title).toBe('first')
  alert.open.press()
  expect(alert.open.title).toBe('second')
  alert.open.press()
  app.become('background')
  ask('third')
  app.become('active')
  expect(alert.open.title).toBe('third')
  alert.open.press()
  alert.open.press()
  expect(pressed).toEqual(['first', 'second', 'third'])
  expect(alert.show).toHaveBeenCalledTimes(times)
})
