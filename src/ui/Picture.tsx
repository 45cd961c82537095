import { Image, type ImageProps } from 'expo-image'
import { isRightToLeft } from '#/platform/direction'

type PictureProps = Pick<
  ImageProps,
  'source' | 'style' | 'contentPosition' | 'onLoadStart' | 'onLoadEnd' | 'onLoad' | 'onError'
> & {
  width?: number | `${number}%`
  height?: number | `${number}%`
  fit?: 'contain' | 'cover'
  /** Turns where the text runs from right to left, as trucks do: they drive towards the end of the line. */
  turns?: boolean
  /** What it shows; a picture without one is decoration. */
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
