/** Within this many milliseconds after a press, what changes is its effect. Answers of the services take longer. */
const effectMs = 150

let pressedAt = Number.NEGATIVE_INFINITY

/** Every button calls this when it is pressed. */
export const rememberPress = () => {
  pressedAt = performance.now()
}

/** Whether something changes now because the customer has just pressed a button. */
export const isFromPress = () => performance.now() - pressedAt < effectMs
