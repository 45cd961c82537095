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
    // Its own frames are enough: drawing more of them costs as much as all the rest of the start.
    animation.setSubframe(false)
    animation.addEventListener('complete', finish)
    return () => animation.destroy()
  }, [source, autoPlay, loop])

  return <View ref={box} aria-hidden style={style} />
}
