import type { GestureResponderEvent } from 'react-native'

/** The button that the customer has pressed last, and when. */
let button: GestureResponderEvent['currentTarget'] | undefined
let pressedAt = Number.NEGATIVE_INFINITY

/** Every button calls this when it is pressed. */
export function rememberPress({ currentTarget }: GestureResponderEvent) {
  button = currentTarget
  pressedAt = performance.now()
}

export const lastButton = () => button

/** Within this many milliseconds after a press, what changes is its effect. Answers of the services take longer. */
const effectMs = 150

/** Whether something changes now because the customer has just pressed a button. */
export const isFromPress = () => performance.now() - pressedAt < effectMs
