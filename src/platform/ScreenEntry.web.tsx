import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** Animates a change of screens, which the navigation library does not do in browsers. New screens also slide in. */
export function ScreenEntry({ children }: { children: ReactNode }) {
  const view = useRef<View>(null)
  useLayoutEffect(() => {
    const from = `translateX(${isRightToLeft() ? -24 : 24}px)`
    const element = view.current as unknown as HTMLElement
    element.animate([{ transform: from }, { transform: 'none' }], { duration: 180, easing: 'ease-out' })
  }, [])
  return (
    <View ref={view} style={[{ flex: 1 }, fading]}>
      {children}
    </View>
  )
}

/** Runs each time the screen is shown. It starts at half, because there is no other screen behind this one. */
const fading = { animationKeyframes: { from: { opacity: 0.5 } }, animationDuration: '180ms' } as object
