import lottie from 'lottie-web/build/player/lottie_light'
import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { AnimationProps } from '#/platform/types'

export function Animation({ source, autoPlay = false, loop = false, onFinish, style }: AnimationProps) {
  const box = useRef<View>(null)
  const finish = useEffectEvent(() => onFinish?.())

  useEffect(() => {
    const container = box.current as unknown as HTMLElement
    const animation = lottie.loadAnimation({ container, animationData: source, autoplay: autoPlay, loop })
    // Draws no frames between those of the animation, which would take as long as the rest of the app's start.
    animation.setSubframe(false)
    animation.addEventListener('complete', finish)
    return () => animation.destroy()
  }, [source, autoPlay, loop])

  return <View ref={box} aria-hidden style={style} />
}
