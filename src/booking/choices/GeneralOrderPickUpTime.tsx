import { useState } from 'react'
import { TimeWheels } from '#/booking/choices/TimeWheels'
import type { TimeSlotDay } from '#/booking/timeSlots'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type SlotWheelsProps = {
  close: () => void
  dynamicTimeSltos: TimeSlotDay[]
  selectSlot: (day: TimeSlotDay, slot: TimeSlotDay['timeSlots'][number]) => void
  bookingHours?: string
}

/** Chooses one of the pick-up days and slots that the order service offers for a truck. */
export const GeneralOrderPickUpTime = ({ open, ...choice }: SlotWheelsProps & { open: boolean }) => (
  <Sheet open={open} onClose={choice.close} title={t('Select_Pickup_Date_and_Time')}>
    <SlotWheels {...choice} />
  </Sheet>
)

/** Exists only while the sheet is open. Its slots do not change, even if the service offers others meanwhile. */
function SlotWheels({ close, dynamicTimeSltos, selectSlot, bookingHours }: SlotWheelsProps) {
  const [days] = useState(dynamicTimeSltos)
  return (
    <TimeWheels
      dates={days.map((day) => day.value)}
      slotsOf={(index) => days[index]?.timeSlots.map((slot) => slot.value) ?? []}
      notices={[bookingHours]}
      onConfirm={(dayIndex, slotIndex) => {
        const day = days[dayIndex]
        const slot = day?.timeSlots[slotIndex]
        if (slot) selectSlot(day, slot)
        close()
      }}
    />
  )
}
