import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** The browser only puts one screen in place of another: a new one slides in a little, and each fades as it is shown. */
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

/** Runs whenever the screen comes back to sight. From half: nothing but the ground lies behind it. */
const fading = { animationKeyframes: { from: { opacity: 0.5 } }, animationDuration: '180ms' } as object
