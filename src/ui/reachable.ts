/**
 * Phones draw no view for an element that only groups others, until it hides them or keeps presses away. Then they would
 * take all that it holds out of the window and put it back, and a text field in it would lose the keyboard.
 */
const alwaysDrawn = { collapsable: false }

/**
 * Props that keep screen readers (`aria-hidden`) and the browser's focus (`inert`) out of a part of the app while
 * something else covers it.
 */
export const reachable = (flag: boolean) => ({ 'aria-hidden': !flag, inert: !flag, ...alwaysDrawn })

/** Props that keep presses away from a part of a page, for instance while a payment runs. */
export const pressable = (flag: boolean) => ({ pointerEvents: flag ? undefined : 'none', ...alwaysDrawn }) as const
