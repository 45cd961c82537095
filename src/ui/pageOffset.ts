import type { NativeScrollEvent } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** The scroll offset of a page in a horizontal row. Phones count from the left, also in right-to-left layouts. */
export const pageOffset = (index: number, { count, width }: { count: number; width: number }) =>
  (isRightToLeft() ? count - 1 - index : index) * width

/** How far a row is scrolled from its first page. */
export const offsetFromStart = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  isRightToLeft() ? contentSize.width - layoutMeasurement.width - contentOffset.x : contentOffset.x
