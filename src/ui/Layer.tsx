import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native'
import { type ReactNode, useContext, useId, useLayoutEffect, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { rememberFocus } from '#/ui/focus'

/**
 * What lies over the whole app, tab bar included: sheets and popovers. They belong to a screen, but are drawn here.
 * The platform's own modal windows would cover the alerts and could not follow one another without a pause.
 */

let layers: { id: string; content: ReactNode; isCovered: boolean }[] = []
const listeners = new Set<() => void>()

function setLayers(next: typeof layers) {
  layers = next
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Draws the app and, above it, its layers. Only the topmost can be reached by a screen reader or a keyboard. */
export function LayerHost({ children }: { children: ReactNode }) {
  const all = useSyncExternalStore(subscribe, () => layers)
  const top = all.findLast(({ isCovered }) => !isCovered)
  const isBehind = top !== undefined
  useLayoutEffect(() => (isBehind ? rememberFocus() : undefined), [isBehind])

  return (
    <>
      <View style={{ flex: 1 }} {...unreachable(isBehind)}>
        {children}
      </View>
      {all.map(({ id, content, isCovered }) => (
        <View
          key={id}
          style={[StyleSheet.absoluteFill, isCovered && { display: 'none' }]}
          pointerEvents="box-none"
          {...unreachable(id !== top?.id)}
        >
          {content}
        </View>
      ))}
    </>
  )
}

/** Phones know only the first of the two; the browser needs the second to keep the focus out. */
const unreachable = (flag: boolean) => ({ 'aria-hidden': flag, inert: flag })

type LayerProps = {
  /** On its way out it stays in sight, whatever comes to the front. */
  isLeaving?: boolean
  children: ReactNode
}

/**
 * Draws its children in the host, with the navigation of the screen that they belong to. A screen that opens over
 * that one, as links do, covers them too.
 */
export function Layer({ isLeaving = false, children }: LayerProps) {
  const id = useId()
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  const isCovered = !useIsFocused() && !isLeaving

  useLayoutEffect(() => {
    const content = (
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>{children}</NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    const mine = { id, content, isCovered }
    const isThere = layers.some((layer) => layer.id === id)
    setLayers(isThere ? layers.map((layer) => (layer.id === id ? mine : layer)) : [...layers, mine])
  })
  useLayoutEffect(() => () => setLayers(layers.filter((layer) => layer.id !== id)), [id])

  return null
}
