import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { VideoProps } from '#/platform/types'

export function Video({ source, paused = false, onLoadStart, onLoad, onProgress, onEnd, style }: VideoProps) {
  const video = useRef<HTMLVideoElement>(null)

  const report = useEffectEvent(() => {
    if (!video.current?.duration || video.current.paused) return
    onProgress?.({ currentTime: video.current.currentTime, playableDuration: video.current.duration })
  })

  useEffect(() => {
    if (paused) return video.current?.pause()
    // `play` fails if the video is removed before it has started.
    video.current?.play().catch(() => {})
    const timer = setInterval(report, 100)
    return () => clearInterval(timer)
  }, [paused])

  return (
    <View style={style}>
      {/* biome-ignore lint/a11y/useMediaCaption: what the services send has no captions */}
      <video
        ref={video}
        src={source}
        playsInline
        onLoadStart={onLoadStart}
        onWaiting={onLoadStart}
        onCanPlay={onLoad}
        onEnded={onEnd}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}
