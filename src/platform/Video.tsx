import { useEventListener } from 'expo'
import { useVideoPlayer, VideoView } from 'expo-video'
import { type ComponentProps, useEffect } from 'react'
import { onAppState } from '#/platform/app'
import type { VideoProps } from '#/platform/types'

/** In seconds. */
const buffer = { preferredForwardBufferDuration: 10, minBufferForPlayback: 5 }

/** A video without controls, fitted into its frame. */
export function Video({ source, paused = false, onLoadStart, onLoad, onProgress, onEnd, style }: VideoProps) {
  const player = useVideoPlayer(source, (created) => {
    created.bufferOptions = buffer
    created.timeUpdateEventInterval = 0.1
  })

  useEffect(() => {
    if (paused) return player.pause()
    player.play()
    // Phones pause a video when the customer leaves the app, and do not go on when he comes back.
    return onAppState((next) => next === 'active' && player.play())
  }, [player, paused])

  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'loading') onLoadStart?.()
    if (status === 'readyToPlay') onLoad?.()
  })
  useEventListener(player, 'timeUpdate', ({ currentTime }) =>
    onProgress?.({ currentTime, playableDuration: player.duration }),
  )
  useEventListener(player, 'playToEnd', () => onEnd?.())

  return <VideoView player={player as Player} nativeControls={false} contentFit="contain" style={style} />
}

/** The library's types for the browser and for phones differ here. */
type Player = ComponentProps<typeof VideoView>['player']
