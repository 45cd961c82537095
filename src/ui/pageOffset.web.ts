import type { NativeScrollEvent } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** The scroll offset of a page in a horizontal row. In right-to-left layouts, browsers count from 0 downwards. */
export const pageOffset = (index: number, { width }: { count: number; width: number }) =>
  (isRightToLeft() ? -index : index) * width

/** How far a row is scrolled from its first page. */
export const offsetFromStart = ({ contentOffset }: NativeScrollEvent) => Math.abs(contentOffset.x)
