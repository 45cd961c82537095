import { orderBookingTimings } from '#/booking/loaders'
import { localized } from '#/core/language'
import { useAfterInterruption } from '#/core/screen'
import { useStore } from '#/core/store'

/** The hours in which trucks come, in the customer's language. */
export function useBookingHours() {
  const timings = useStore((state) => state.orderBookingTimings)
  useAfterInterruption(() => {
    if (!timings) void orderBookingTimings()
  })
  return timings ? localized(timings) : undefined
}
