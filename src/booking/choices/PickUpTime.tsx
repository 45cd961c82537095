import { useState } from 'react'
import { TimeWheels } from '#/booking/choices/TimeWheels'
import { getIntervals, getTimeIntervals, pickupTimeOf, startOf, type TruckTimes } from '#/booking/timeSlots'
import type { PickupTime } from '#/core/records'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type PickUpTimeProps = {
  open: boolean
  close: () => void
  /** The truck's rules, which give the earliest slot and the length of the slots. */
  truck: TruckTimes
  /** Called with the selected time, and whether it is the first one on offer. The caller closes the sheet. */
  onConfirm: (pickup: PickupTime, isFirst: boolean) => void
  /** Whether the request that the button has sent still runs. */
  loading?: boolean
  bookingHours?: string
  /** Whether the time of a placed order is changed. A notice then says that this only concerns new drivers. */
  isChange?: boolean
}

/** Chooses a pick-up day and slot. They are calculated from the truck's rules and the current time. */
export const PickUpTime = ({ open, close, loading, ...choice }: PickUpTimeProps) => (
  <Sheet open={open} onClose={close} locked={loading} title={t('Select_Pickup_Date_and_Time')}>
    <EngineWheels {...choice} loading={loading} />
  </Sheet>
)

/** Exists only while the sheet is open, so that each opening calculates the slots again. */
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
