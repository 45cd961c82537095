import { isRightToLeft } from '#/platform/direction'

/** How far a row of pages is scrolled where one of them is shown. Phones count from the left, whatever the direction. */
export const pageOffset = (index: number, { count, width }: { count: number; width: number }) =>
  (isRightToLeft() ? count - 1 - index : index) * width
