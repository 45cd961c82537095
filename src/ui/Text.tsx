import { isValidElement, type ReactNode } from 'react'
import { Text as NativeText, type TextProps as NativeTextProps } from 'react-native'
import { leftToRight } from '#/core/digits'
import { isRightToLeft } from '#/platform/direction'
import { directionMark, endAlign, fontStyle, startAlign } from '#/ui/fonts'
import { runsRightToLeft } from '#/ui/runsRightToLeft'
import { colors, type Font, maxFontScale } from '#/ui/theme'

type Type = { size: number; font: Font }

/** The type scale: what a screen writes is one of these, in another colour or weight where it must be. */
const variants = {
  /** Of a sheet, or of a page without a band. */
  title: { size: 18, font: 'medium', color: colors.HEADING },
  /** Of a card or a section. */
  heading: { size: 16, font: 'medium', color: colors.HEADING },
  /** What one chooses or opens, line by line. */
  row: { size: 16, font: 'regular', color: colors.HEADING },
  body: { size: 14, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** Names what stands below it. */
  label: { size: 12, font: 'medium', color: colors.DEFAULT_FONT_COLOR },
  /** Facts of second rank: addresses, sizes, the head of a table. */
  secondary: { size: 12, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** What one can do without. */
  hint: { size: 12, font: 'regular', color: colors.SECONDARY },
  /** The name of a filled field, inside it. */
  caption: { size: 11, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** Money, where it is the matter itself. */
  amount: { size: 20, font: 'bold', color: colors.PRIMARY_GREEN },
} as const satisfies Record<string, Type & { color: string }>

/** Arabic and Urdu letters are small for their size, and their medium weight can hardly be told from the regular one. */
const inArabic = ({ size, font }: Type): Type => ({
  size: size + (size < 16 ? 1 : 2),
  font: font === 'medium' ? 'bold' : font,
})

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
  variant?: keyof typeof variants
  /** Only where none of the variants serves; Arabic grows with it. */
  size?: number
  font?: Font
  color?: string
  align?: 'center' | 'end'
  /** Where Arabic has a measure of its own. */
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
  const { color: ownColor, ...type } = variants[variant]
  const isWide = isRightToLeft()
  const latin = { size: size ?? type.size, font: font ?? type.font }
  const shown = isWide ? { ...inArabic(latin), ...rtl } : latin
  const written = writtenIn(children)
  const isFromRight = runsRightToLeft(written, isWide)
  return (
    <NativeText
      accessibilityRole={variant === 'title' ? 'header' : undefined}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      {...props}
      style={[
        fontStyle(shown.font),
        {
          color: color ?? ownColor,
          fontSize: shown.size,
          lineHeight: Math.round(shown.size * (isWide ? 1.5 : 1.35)),
          writingDirection: isFromRight ? 'rtl' : 'ltr',
          textAlign: align === 'end' ? endAlign() : (align ?? (isFromRight === isWide ? undefined : startAlign())),
        },
        style,
      ]}
    >
      {written && directionMark(isFromRight)}
      {ltr ? leftToRight([children].flat().join('')) : children}
    </NativeText>
  )
}

/** The texts nested in another one are read as one with it. */
function writtenIn(children: ReactNode): string {
  if (Array.isArray(children)) return children.map(writtenIn).join('')
  if (isValidElement<{ children?: ReactNode }>(children)) return writtenIn(children.props.children)
  return typeof children === 'string' ? children : ''
}
