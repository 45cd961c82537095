import FontAwesome from '@expo/vector-icons/FontAwesome'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { isRightToLeft } from '#/platform/direction'
import { colors } from '#/ui/theme'

export type IconName = ComponentProps<typeof MaterialIcons>['name']

type IconProps = { size?: number; color?: string } & (
  | { name: IconName; fontAwesome?: undefined }
  | { fontAwesome: ComponentProps<typeof FontAwesome>['name']; name?: undefined }
)

/** A glyph beside a text or inside a control that has a name: nobody reads it aloud. */
export function Icon({ name, fontAwesome, size = 24, color = colors.DEFAULT_FONT_COLOR }: IconProps) {
  const look = { size, color, 'aria-hidden': true, selectable: false } as const
  return name ? <MaterialIcons name={name} {...look} /> : <FontAwesome name={fontAwesome} {...look} />
}

/** The glyph of the pair that points back, whichever side the text starts from. */
export const backwards = <Glyph,>(left: Glyph, right: Glyph) => (isRightToLeft() ? right : left)
