import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { type ReactNode, useContext, useId, useLayoutEffect, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'

/**
 * What lies over the whole app, tab bar included: sheets and popovers. They belong to a screen, but are drawn here.
 * The platform's own modal windows would cover the alerts and could not follow one another without a pause.
 */

let layers: { id: string; content: ReactNode }[] = []
const listeners = new Set<() => void>()

function setLayers(next: typeof layers) {
  layers = next
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Draws the app and, above it, its layers. Only the topmost can be reached by a screen reader. */
export function LayerHost({ children }: { children: ReactNode }) {
  const shown = useSyncExternalStore(subscribe, () => layers)
  return (
    <>
      <View style={{ flex: 1 }} aria-hidden={shown.length > 0}>
        {children}
      </View>
      {shown.map(({ id, content }, index) => (
        <View key={id} style={StyleSheet.absoluteFill} pointerEvents="box-none" aria-hidden={index < shown.length - 1}>
          {content}
        </View>
      ))}
    </>
  )
}

/** Draws its children in the host, with the navigation of the screen that they belong to. */
export function Layer({ children }: { children: ReactNode }) {
  const id = useId()
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)

  useLayoutEffect(() => {
    const content = (
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>{children}</NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    const isThere = layers.some((layer) => layer.id === id)
    setLayers(
      isThere ? layers.map((layer) => (layer.id === id ? { id, content } : layer)) : [...layers, { id, content }],
    )
  })
  useLayoutEffect(() => () => setLayers(layers.filter((layer) => layer.id !== id)), [id])

  return null
}
