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

/** An icon that screen readers skip: the text beside it or the control around it has a name. */
export function Icon({ name, fontAwesome, size = 24, color = colors.DEFAULT_FONT_COLOR }: IconProps) {
  const look = { size, color, 'aria-hidden': true, selectable: false } as const
  return name ? <MaterialIcons name={name} {...look} /> : <FontAwesome name={fontAwesome} {...look} />
}

/** Chooses the icon that points back: the left one, or in right-to-left layouts the right one. */
export const backwards = <Glyph,>(left: Glyph, right: Glyph) => (isRightToLeft() ? right : left)
