import { TimeWheels } from '#/booking/choices/TimeWheels'
import type { TimeSlotDay } from '#/booking/timeSlots'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type GeneralOrderPickUpTimeProps = {
  open: boolean
  close: () => void
  dynamicTimeSltos: TimeSlotDay[]
  selectSlot: (day: TimeSlotDay, slot: TimeSlotDay['timeSlots'][number]) => void
  bookingHours?: string
}

/** Chooses one of the pick-up days and slots that the order service offers for a truck. */
export const GeneralOrderPickUpTime = ({
  open,
  close,
  dynamicTimeSltos: days,
  selectSlot,
  bookingHours,
}: GeneralOrderPickUpTimeProps) => (
  <Sheet open={open} onClose={close} title={t('Select_Pickup_Date_and_Time')}>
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
  </Sheet>
)
