import type { View } from 'react-native'

/** Where the phone's screen reader was; on phones it finds its way by itself, to a new panel and back. */
export const rememberFocus = () => () => {}

export const takeFocus = (_panel: View | null) => {}

/** A press on what lies in such a box leaves the focus, and the keyboard, where they are. */
export const keepFocus = {}
