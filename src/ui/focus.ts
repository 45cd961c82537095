import { useEffect, useRef } from 'react'
import { AccessibilityInfo, TextInput, type View } from 'react-native'
import { lastButton } from '#/ui/lastPress'

/** Milliseconds after which the phone no longer hides the app behind a closed panel from the screen reader. */
const uncovered = 100

/**
 * Remembers the button that opened a panel. The returned function sends the screen reader back to it. React Native cannot
 * tell where the screen reader is, but it is usually still at the button that was pressed last.
 */
export function rememberFocus() {
  const button = lastButton()
  return () => {
    setTimeout(() => {
      if (button?.isConnected) AccessibilityInfo.sendAccessibilityEvent(button, 'focus')
    }, uncovered)
  }
}

/**
 * Sends the screen reader into a panel once it has arrived, unless one of its text fields has the focus. React Native
 * can send it only to an element that it reads out: `start` makes such an element of the panel's upper edge.
 */
export function usePanelFocus(name: string | undefined, hasArrived: boolean) {
  const start = useRef<View>(null)
  useEffect(() => {
    const isTyping = TextInput.State.currentlyFocusedInput() !== null
    if (hasArrived && start.current && !isTyping) AccessibilityInfo.sendAccessibilityEvent(start.current, 'focus')
  }, [hasArrived])
  const heading = { accessible: true, accessibilityRole: 'header', accessibilityLabel: name } as const
  return { panel: {}, start: { ref: start, ...heading } }
}

/** Props for a box in which a press does not take the focus from a text field. */
export const keepFocus = {}
