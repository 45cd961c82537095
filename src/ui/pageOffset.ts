import type { NativeScrollEvent } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** How far a row of pages is scrolled where one of them is shown. Phones count from the left, whatever the direction. */
export const pageOffset = (index: number, { count, width }: { count: number; width: number }) =>
  (isRightToLeft() ? count - 1 - index : index) * width

/** How far a row has left its beginning, at which its text starts. */
export const offsetFromStart = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  isRightToLeft() ? contentSize.width - layoutMeasurement.width - contentOffset.x : contentOffset.x
