import { Image, type ImageProps } from 'expo-image'
import { isRightToLeft } from '#/platform/direction'

type PictureProps = Pick<
  ImageProps,
  'source' | 'style' | 'contentPosition' | 'onLoadStart' | 'onLoadEnd' | 'onLoad' | 'onError'
> & {
  width?: number | `${number}%`
  height?: number | `${number}%`
  fit?: 'contain' | 'cover'
  /** Mirrors the picture in right-to-left layouts. For trucks, which always drive in the reading direction. */
  turns?: boolean
  /** For screen readers. Without a label they skip the picture. */
  label?: string
}

export function Picture({ width, height, fit = 'contain', turns, label, style, ...props }: PictureProps) {
  return (
    <Image
      {...props}
      contentFit={fit}
      accessible={!!label}
      accessibilityLabel={label}
      alt={label ?? ''}
      style={[{ width, height }, turns && isRightToLeft() && { transform: [{ scaleX: -1 }] }, style]}
    />
  )
}
