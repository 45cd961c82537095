import type { View } from 'react-native'

/** Remembers the focused element while a panel is open. The returned function focuses it again if it is a button. */
export function rememberFocus() {
  const button = document.activeElement
  return () => {
    const isFree = document.activeElement === document.body
    if (isFree && button instanceof HTMLElement && !button.matches('input, textarea')) {
      button.focus({ preventScroll: true })
    }
  }
}

/** Focuses a panel as soon as it opens, unless one of its fields already has the focus. */
export const usePanelFocus = (_name: string | undefined, _hasArrived: boolean) => focusing

const focusing = {
  panel: {
    tabIndex: -1,
    ref(panel: View | null) {
      const element = panel as unknown as HTMLElement | null
      if (!element?.contains(document.activeElement)) element?.focus({ preventScroll: true })
    },
  },
  start: {},
} as const

/** Props for a box in which a press does not take the focus from a text field, which could close the box itself. */
export const keepFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() } as object
