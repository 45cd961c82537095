import { type ComponentProps, useEffect, useState } from 'react'
import { startDays, startDayText } from '#/plans/plan'
import { WheelSheet } from '#/plans/WheelSheet'

type StartDateSheetProps = Omit<ComponentProps<typeof WheelSheet>, 'rows' | 'onConfirm'> & {
  /** The first day on offer is so many days away, once that is known, and so many are on offer. */
  daysAway: number | undefined
  count: number
  onConfirm: (day: Date) => void
}

/** On which day a plan begins. */
export function StartDateSheet({ daysAway, count, onConfirm, ...sheet }: StartDateSheetProps) {
  // The days stay as they were when the sheet was opened, also past midnight: what counts is what the customer sees.
  const [today, setToday] = useState(() => new Date())
  useEffect(() => {
    if (sheet.open) setToday(new Date())
  }, [sheet.open])

  const days = daysAway === undefined ? undefined : startDays(today, { first: daysAway, count })
  return (
    <WheelSheet
      {...sheet}
      rows={days?.map((day) => startDayText(day, today))}
      onConfirm={(index) => onConfirm(days?.[index] as Date)}
    />
  )
}
