import type { View } from 'react-native'

/** These functions are only needed in the browser: on phones, screen readers follow panels by themselves. */
export const rememberFocus = () => () => {}

export const takeFocus = (_panel: View | null) => {}

/** Props for a box in which a press does not take the focus from a text field. */
export const keepFocus = {}
