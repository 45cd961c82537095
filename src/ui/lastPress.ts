import type { GestureResponderEvent } from 'react-native'

/** The button that the customer has pressed last. */
let button: GestureResponderEvent['currentTarget'] | undefined

/** Every button calls this when it is pressed. */
export function rememberPress({ currentTarget }: GestureResponderEvent) {
  button = currentTarget
}

export const lastButton = () => button
