import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { colors, disc, shadows } from '#/ui/theme'

type PullToRefreshProps = {
  refreshing: boolean
  onRefresh: () => void
  /** Lists pass their own style and their scroll view to the refresh control. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Pulling further than this refreshes the list. */
const enough = 64

/** Ignores the click that the browser sends after a pull by mouse, which would press a row. */
function swallowClick() {
  const swallow = (event: Event) => event.stopPropagation()
  window.addEventListener('click', swallow, { capture: true, once: true })
  setTimeout(() => window.removeEventListener('click', swallow, true))
}

/** Browsers have no such control. This one works by finger and by mouse, and shows a spinner above the list. */
export function PullToRefresh({ refreshing, onRefresh, style, children }: PullToRefreshProps) {
  const box = useRef<View>(null)
  const [pulled, setPulled] = useState(0)
  const refresh = useEffectEvent(() => !refreshing && onRefresh())

  useEffect(() => {
    const element = box.current as unknown as HTMLElement
    let start: number | undefined
    let way = 0
    const begin = (y: number) => {
      const list = element.querySelector<HTMLElement>('[data-scrolls]') ?? (element.lastElementChild as HTMLElement)
      start = list.scrollTop <= 0 ? y : undefined
      way = 0
    }
    const pull = (y: number, event: Event) => {
      if (start === undefined) return
      way = Math.min((y - start) / 2, enough * 1.5)
      if (way <= 4) return
      if (event.cancelable) event.preventDefault()
      setPulled(way)
    }
    const end = () => {
      if (start !== undefined && way >= enough) refresh()
      if (way > 4) swallowClick()
      start = undefined
      way = 0
      setPulled(0)
    }
    const touch = (event: TouchEvent) => event.touches[0]?.clientY ?? 0
    const listeners: [string, (event: never) => void][] = [
      ['touchstart', (event: TouchEvent) => begin(touch(event))],
      ['touchmove', (event: TouchEvent) => pull(touch(event), event)],
      ['touchend', end],
      ['touchcancel', end],
      ['pointerdown', (event: PointerEvent) => event.pointerType === 'mouse' && begin(event.clientY)],
      ['pointermove', (event: PointerEvent) => event.pointerType === 'mouse' && pull(event.clientY, event)],
    ]
    const letGo = (event: PointerEvent) => event.pointerType === 'mouse' && end()
    for (const [name, listener] of listeners) {
      element.addEventListener(name, listener as EventListener, { passive: false })
    }
    window.addEventListener('pointerup', letGo)
    return () => {
      for (const [name, listener] of listeners) element.removeEventListener(name, listener as EventListener)
      window.removeEventListener('pointerup', letGo)
    }
  }, [])

  const isShown = refreshing || pulled > 0
  return (
    <View ref={box} style={[style, { overflow: 'hidden' }]}>
      {children}
      {isShown && (
        <View
          pointerEvents="none"
          style={[
            styles.disc,
            { transform: [{ translateY: refreshing ? enough - 40 : Math.min(pulled, enough) - 40 }] },
          ]}
        >
          <ActivityIndicator
            color={colors.PRIMARY_GREEN}
            animating={refreshing || pulled >= enough}
            hidesWhenStopped={false}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    ...disc(40),
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
})
