import { isValidElement, type ReactNode } from 'react'
import { Text as NativeText, type TextProps as NativeTextProps } from 'react-native'
import { leftToRight } from '#/core/digits'
import { isRightToLeft } from '#/platform/direction'
import { arabicRoom, directionMark, endAlign, fontStyle, lineTrim, startAlign } from '#/ui/fonts'
import { runsRightToLeft } from '#/ui/runsRightToLeft'
import { colors, type Font, maxFontScale } from '#/ui/theme'

type Type = { size: number; font: Font }

/** The text styles of the app. A screen changes their colour or weight only where it must. */
const variants = {
  /** Title of a sheet, or of a page without a green band. */
  title: { size: 18, font: 'medium', color: colors.HEADING },
  /** Heading of a card or a section. */
  heading: { size: 16, font: 'medium', color: colors.HEADING },
  /** Entries of a list to choose from or to open. */
  row: { size: 16, font: 'regular', color: colors.HEADING },
  body: { size: 14, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** Label above a field or a value. */
  label: { size: 12, font: 'medium', color: colors.DEFAULT_FONT_COLOR },
  /** Less important facts: addresses, sizes, the head of a table. */
  secondary: { size: 12, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** Help that is not essential. */
  hint: { size: 12, font: 'regular', color: colors.SECONDARY },
  /** The small label inside a filled field. */
  caption: { size: 11, font: 'regular', color: colors.DEFAULT_FONT_COLOR },
  /** Important amounts of money. */
  amount: { size: 20, font: 'bold', color: colors.PRIMARY_GREEN },
} as const satisfies Record<string, Type & { color: string }>

/** Arabic letters look smaller at the same size, and their medium weight hardly differs from the regular one. */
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
> & {
  variant?: keyof typeof variants
  /** Replaces the size of the variant. Arabic and Urdu are enlarged accordingly. */
  size?: number
  font?: Font
  color?: string
  align?: 'center' | 'end'
  /** Size and font in Arabic and Urdu, if the default enlargement does not fit. */
  rtl?: Partial<Type>
  /** Keeps a signed number, a phone number or a time range in left-to-right order. */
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
          lineHeight: Math.round(shown.size * (isWide ? 1.5 : 1.35)) - lineTrim,
          // Browsers do this by themselves: a text takes another line before it leaves its row.
          flexShrink: 1,
          ...(isWide && props.numberOfLines === 1 && arabicRoom),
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

/** The whole text, including that of nested `Text` elements, to find its direction. */
function writtenIn(children: ReactNode): string {
  if (Array.isArray(children)) return children.map(writtenIn).join('')
  if (isValidElement<{ children?: ReactNode }>(children)) return writtenIn(children.props.children)
  return typeof children === 'string' ? children : ''
}
