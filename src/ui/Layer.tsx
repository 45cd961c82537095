import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native'
import { type ReactNode, useContext, useId, useLayoutEffect, useSyncExternalStore } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { listeners } from '#/core/listeners'
import { rememberFocus } from '#/ui/focus'
import { reachable } from '#/ui/reachable'
import { stillMs } from '#/ui/theme'

/**
 * Draws the sheets and popovers of all screens over the whole app, also over the tab bar. React Native's `Modal` would
 * cover the messages of `DropDownAlert`, and needs a pause between two sheets.
 */

let layers: { id: string; content: ReactNode; isHidden: boolean }[] = []
const changes = listeners()

function setLayers(next: typeof layers) {
  layers = next
  changes.tell()
}

/** True for half a second after `runInFront`: a sheet that opens by itself is not drawn at once. */
let isOpening = false

/** Whether a sheet or a panel lies over the screen in front, also while it slides out. */
export const isCovered = () => isOpening || layers.some(({ isHidden }) => !isHidden)

export const useIsCovered = () => useSyncExternalStore(changes.add, isCovered)

/** Runs a step that may open a sheet by itself. Until the sheet is drawn, the screen already counts as covered. */
export function runInFront(step: () => void) {
  isOpening = true
  changes.tell()
  step()
  setTimeout(() => {
    isOpening = false
    changes.tell()
  }, stillMs)
}

/** Draws the app and its layers. Screen readers and keyboards reach only the topmost one. */
export function LayerHost({ children }: { children: ReactNode }) {
  const all = useSyncExternalStore(changes.add, () => layers)
  const top = all.findLast(({ isHidden }) => !isHidden)

  return (
    <>
      <Level isOnTop={!top} style={{ flex: 1 }}>
        {children}
      </Level>
      {all.map(({ id, content, isHidden }) => (
        <Level
          key={id}
          isOnTop={id === top?.id}
          style={[StyleSheet.absoluteFill, isHidden && { display: 'none' }]}
          pointerEvents="box-none"
        >
          {content}
        </Level>
      ))}
    </>
  )
}

/** The app or one of its layers. When nothing covers it any more, the focus returns to the button where it was. */
function Level({ isOnTop, ...props }: ViewProps & { isOnTop: boolean }) {
  useLayoutEffect(() => (isOnTop ? undefined : rememberFocus()), [isOnTop])
  return <View {...props} {...reachable(isOnTop)} />
}

type LayerProps = {
  /** Stays visible while it closes, even if another screen opens. */
  isLeaving?: boolean
  children: ReactNode
}

/**
 * Draws its children in the `LayerHost`, with the navigation of their own screen. They are hidden while another screen
 * covers that one.
 */
export function Layer({ isLeaving = false, children }: LayerProps) {
  const id = useId()
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  const isHidden = !useIsFocused() && !isLeaving

  useLayoutEffect(() => {
    const content = (
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>{children}</NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    const mine = { id, content, isHidden }
    const isThere = layers.some((layer) => layer.id === id)
    setLayers(isThere ? layers.map((layer) => (layer.id === id ? mine : layer)) : [...layers, mine])
  })
  useLayoutEffect(() => () => setLayers(layers.filter((layer) => layer.id !== id)), [id])

  return null
}
