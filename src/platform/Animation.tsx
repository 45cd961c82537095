import LottieView, { type AnimationObject } from 'lottie-react-native'
import type { AnimationProps } from '#/platform/types'

export function Animation({ source, autoPlay, loop = false, onFinish, style }: AnimationProps) {
  return (
    <LottieView
      source={source as AnimationObject}
      autoPlay={autoPlay}
      loop={loop}
      onAnimationFinish={(isCancelled) => !isCancelled && onFinish?.()}
      style={style}
    />
  )
}
