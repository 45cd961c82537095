import type { ReactNode } from 'react'
import { Text as NativeText, type TextProps as NativeTextProps } from 'react-native'
import { leftToRight } from '#/core/digits'
import { isRightToLeft } from '#/platform/direction'
import { endAlign, fontStyle } from '#/ui/fonts'
import { colors, type Font, maxFontScale } from '#/ui/theme'

type Type = { size: number; font: Font }

/** Arabic and Urdu letters are small for their size: most texts run larger in them, headings bolder too. */
const variants: Record<string, Type & { color: string; rtl?: Type }> = {
  title: { size: 20, font: 'medium', color: colors.HEADING, rtl: { size: 22, font: 'bold' } },
  heading: { size: 16, font: 'medium', color: colors.HEADING, rtl: { size: 17, font: 'bold' } },
  body: { size: 14, font: 'regular', color: colors.DEFAULT_FONT_COLOR, rtl: { size: 15, font: 'regular' } },
  label: { size: 12, font: 'medium', color: colors.DEFAULT_FONT_COLOR, rtl: { size: 13, font: 'medium' } },
  secondary: { size: 12, font: 'regular', color: colors.SECONDARY, rtl: { size: 13, font: 'regular' } },
}

export type TextProps = Pick<
  NativeTextProps,
  | 'style'
  | 'numberOfLines'
  | 'maxFontSizeMultiplier'
  | 'onPress'
  | 'accessibilityRole'
  | 'accessibilityLabel'
  | 'accessibilityLiveRegion'
  | 'aria-checked'
  | 'testID'
> & {
  variant?: 'title' | 'heading' | 'body' | 'label' | 'secondary'
  size?: number
  font?: Font
  color?: string
  align?: 'start' | 'center' | 'end'
  /** What differs where the app runs from right to left. */
  rtl?: Partial<Type>
  /** Keeps a number with a sign, a phone number or a time range in its own order. */
  ltr?: boolean
  children?: ReactNode
}

export function Text({
  variant = 'body',
  size,
  font,
  color,
  align,
  rtl,
  ltr,
  maxFontSizeMultiplier = maxFontScale,
  style,
  children,
  ...props
}: TextProps) {
  const type = variants[variant]
  const isWide = isRightToLeft()
  const own = isWide ? (rtl ?? (size || font ? undefined : type.rtl)) : undefined
  const fontSize = own?.size ?? size ?? type.size
  return (
    <NativeText
      accessibilityRole={variant === 'title' ? 'header' : undefined}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      {...props}
      style={[
        fontStyle(own?.font ?? font ?? type.font),
        {
          color: color ?? type.color,
          fontSize,
          lineHeight: Math.round(fontSize * (isWide ? 1.5 : 1.35)),
          writingDirection: isWide ? 'rtl' : 'ltr',
          textAlign: align === 'end' ? endAlign() : align === 'center' ? 'center' : undefined,
        },
        style,
      ]}
    >
      {ltr ? leftToRight([children].flat().join('')) : children}
    </NativeText>
  )
}
