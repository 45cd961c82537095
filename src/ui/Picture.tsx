import { Image, type ImageProps } from 'expo-image'
import { useEffect, useState } from 'react'
import { afterInterruption } from '#/core/load'
import { isRightToLeft } from '#/platform/direction'

type PictureProps = Pick<
  ImageProps,
  'source' | 'style' | 'contentPosition' | 'onLoadStart' | 'onLoadEnd' | 'onLoad'
> & {
  width?: number | `${number}%`
  height?: number | `${number}%`
  fit?: 'contain' | 'cover'
  /** Mirrors the picture in right-to-left layouts. For trucks, which always drive in the reading direction. */
  turns?: boolean
  /** For screen readers. Without a label they skip the picture. */
  label?: string
}

/** A picture. If it cannot be loaded, it is loaded again once the connection or the app is back. */
export function Picture({ width, height, fit = 'contain', turns, label, style, ...props }: PictureProps) {
  const [attempt, setAttempt] = useState(1)
  const [failed, setFailed] = useState(0)
  useEffect(
    () => (failed === attempt ? afterInterruption(() => setAttempt(attempt + 1)) : undefined),
    [failed, attempt],
  )
  return (
    <Image
      {...props}
      // For an empty address, browsers draw a frame.
      source={props.source || undefined}
      // A new key makes a new element, which loads the picture again.
      key={attempt}
      onError={() => setFailed(attempt)}
      contentFit={fit}
      accessible={!!label}
      // An empty label keeps a browser's screen reader from reading out the file name.
      accessibilityLabel={label ?? ''}
      style={[{ width, height }, turns && isRightToLeft() && { transform: [{ scaleX: -1 }] }, style]}
    />
  )
}
