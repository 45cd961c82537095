import type { ComponentProps } from 'react'
import { startDays, startDayText } from '#/contracts/plan/plan'
import { WheelSheet } from '#/contracts/plan/WheelSheet'

type StartDateSheetProps = Omit<ComponentProps<typeof WheelSheet>, 'rows' | 'onConfirm'> & {
  /** When the sheet was opened: past midnight tomorrow is another day. */
  today: Date
  /** The first day on offer is so many days away, once that is known, and so many are on offer. */
  first: number | undefined
  count: number
  onConfirm: (day: Date) => void
}

/** On which day a plan begins. */
export function StartDateSheet({ today, first, count, onConfirm, ...sheet }: StartDateSheetProps) {
  const days = first === undefined ? undefined : startDays(today, { first, count })
  return (
    <WheelSheet
      {...sheet}
      rows={days?.map((day) => startDayText(day, today))}
      onConfirm={() => onConfirm(days?.[sheet.index] as Date)}
    />
  )
}
