import type { NativeScrollEvent } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

/** How far a row of pages is scrolled where one of them is shown. The browser counts from the start, to the left below 0. */
export const pageOffset = (index: number, { width }: { count: number; width: number }) =>
  (isRightToLeft() ? -index : index) * width

/** How far a row has left its beginning, at which its text starts. */
export const offsetFromStart = ({ contentOffset }: NativeScrollEvent) => Math.abs(contentOffset.x)
