import { type ComponentProps, useEffect, useState } from 'react'
import { startDays, startDayText } from '#/plans/plan'
import { WheelSheet } from '#/plans/WheelSheet'

type StartDateSheetProps = Omit<ComponentProps<typeof WheelSheet>, 'rows' | 'onConfirm'> & {
  /** How many days away the first offered day is; undefined until that is known. `count` days are offered. */
  daysAway: number | undefined
  count: number
  onConfirm: (day: Date) => void
}

/** Chooses the day on which a plan starts. */
export function StartDateSheet({ daysAway, count, onConfirm, ...sheet }: StartDateSheetProps) {
  // The list keeps its days past midnight, so that the customer gets the day that is shown.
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
