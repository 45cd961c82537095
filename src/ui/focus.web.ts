import type { View } from 'react-native'

/** A panel covers what has the focus. The returned function gives it back to a button; a field would open the keyboard. */
export function rememberFocus() {
  const button = document.activeElement
  return () => {
    const isFree = document.activeElement === document.body
    if (isFree && button instanceof HTMLElement && !button.matches('input, textarea')) {
      button.focus({ preventScroll: true })
    }
  }
}

/** Whoever uses a keyboard goes on in the panel that has just come, unless one of its fields has taken the focus. */
export function takeFocus(panel: View | null) {
  const element = panel as unknown as HTMLElement | null
  if (!element?.contains(document.activeElement)) element?.focus({ preventScroll: true })
}

/** A press would first take the focus from the field, and what shows only with the focus would be gone before it counts. */
export const keepFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() } as object
