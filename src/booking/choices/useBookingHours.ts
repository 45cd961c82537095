import { localized } from '#/core/language'
import { useStore } from '#/core/store'

/** The hours in which trucks come, as the customer reads them where he chooses a time. */
export function useBookingHours() {
  const timings = useStore((state) => state.orderBookingTimings)
  return timings ? localized(timings) : undefined
}
