import { localized } from '#/core/language'
import { useStore } from '#/core/store'

/** The hours in which trucks come, in the customer's language. */
export function useBookingHours() {
  const timings = useStore((state) => state.orderBookingTimings)
  return timings ? localized(timings) : undefined
}
