import { useState } from 'react'
import { TimeWheels } from '#/booking/choices/TimeWheels'
import { getIntervals, getTimeIntervals, pickupTimeOf, startOf, type TruckTimes } from '#/booking/timeSlots'
import type { PickupTime } from '#/core/records'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type PickUpTimeProps = {
  open: boolean
  close: () => void
  /** What decides the earliest slot and their length. */
  truck: TruckTimes
  /** Gets the day and slot that the wheels frame, and whether they are the first ones; the caller closes the sheet. */
  onConfirm: (pickup: PickupTime, isFirst: boolean) => void
  /** What the button began still runs. */
  loading?: boolean
  bookingHours?: string
  /** Changes the time of an order for which drivers may have accepted already. */
  isChange?: boolean
}

/** The pick-up days and slots that a truck's own rules allow from now on. */
export const PickUpTime = ({ open, close, loading, ...choice }: PickUpTimeProps) => (
  <Sheet open={open} onClose={close} locked={loading} title={t('Select_Pickup_Date_and_Time')}>
    <EngineWheels {...choice} loading={loading} />
  </Sheet>
)

/** Exists only while the sheet is open, so the slots count from that moment. */
function EngineWheels({
  truck,
  onConfirm,
  loading,
  bookingHours,
  isChange = false,
}: Omit<PickUpTimeProps, 'open' | 'close'>) {
  const [{ dates, times }] = useState(() => getIntervals(new Date(), truck))
  const slotsOf = (index: number) => {
    const date = dates[index]
    return index === 0 || !date ? times : getTimeIntervals(startOf(pickupTimeOf(date.value, '')), truck.timeGap)
  }
  return (
    <TimeWheels
      dates={dates.map((date) => date.value)}
      slotsOf={slotsOf}
      loading={loading}
      notices={[bookingHours, isChange && t('This_will_be_applicable_for_newly_accepted_drivers_only')]}
      onConfirm={(dateIndex, slotIndex) => {
        const date = dates[dateIndex]
        const slot = slotsOf(dateIndex)[slotIndex]
        if (date && slot) onConfirm(pickupTimeOf(date.value, slot), dateIndex === 0 && slotIndex === 0)
      }}
    />
  )
}
