import { type Helper, helperForRoute } from '#/booking/choices/workers'
import type { RoutedDraft } from '#/booking/draft'
import { placementApi } from '#/booking/placement/api'
import { farthest, isTooFar, warnOfDistance } from '#/booking/placement/distance'
import { type InvoiceDetails, listOfCities, priceRequest, type Route } from '#/booking/placement/order'
import { ifAnswered, NoAnswer } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { wayBetween } from '#/places/geocoder'
import { useDevicePosition } from '#/places/useDevicePosition'
import { lastPosition } from '#/platform/position'
import { useAttempts } from '#/ui/map/useAttempts'
import type { Road } from '#/ui/map/useRoad'

/** The booking on the confirmation screen, where its pick-up time can still change. */
export type Booking = { now: () => RoutedDraft; change: (changes: Partial<RoutedDraft>) => void }

/** Measures the route once the map has found its roads, then asks the order service for the price. */
export function useRoutePrice(booking: Booking) {
  const { read, notice, closeNotice } = useDevicePosition()
  /** Each attempt finds the roads again before it asks for the price. */
  const { attempt, hasFailed, fail, tryAgain, tryOnReturn } = useAttempts()
  const [state, set, now] = useScreenState({
    /** Whether the route is too long for the small truck. */
    isRefused: false,
    route: undefined as Route | undefined,
    /** The chosen workers, with their price for this route. */
    helper: undefined as Helper | undefined,
    invoice: undefined as InvoiceDetails | undefined,
  })

  const onReady = async (road: Road) => {
    const draft = booking.now()
    const distance = Math.ceil(road.distance)
    if (isTooFar(draft, distance, farthest)) {
      set({ isRefused: true })
      return warnOfDistance()
    }
    const minutes =
      draft.dropLoc.length > 1 ? await ifAnswered(getDistanceDuration(draft)) : [Math.round(road.duration)]
    if (!minutes) return onLost()
    set({ route: { distance, minutes } })
    await askForPrice()
  }

  const onLost = () => {
    fail()
    tryOnReturn()
    showServerIssue()
  }

  const askForPrice = async () => {
    const { route } = now()
    if (!route) return
    if (route.distance === 0) return refuse(t('PickUp_and_drop_locations_cannot_be_same'))
    // No order gets a price without the customer's position. An old one is better than none.
    const userLocation =
      booking.now().userLocation ?? (await read(lastPosition(), { onRetry: () => void askForPrice() }))
    if (!userLocation) return refuse(t('Please_fill_the_order_details'))
    booking.change({ userLocation })
    await getPrice(route)
  }

  const refuse = (reason: string) => {
    fail()
    DropDownHolder.alert('warn', reason)
  }

  const getPrice = async (route: Route) => {
    const draft = booking.now()
    // If the workers are not available on this route, the order is priced without them.
    const helper = draft.selectedHelper ? helperForRoute(draft.selectedHelper, listOfCities(draft)) : undefined
    const userID = signedInUser() ?? undefined
    const reply = await ifAnswered(placementApi.priceOfOrder(priceRequest(draft, route, { userID, helper })))
    if (!reply) return onLost()
    if (reply.success) return set({ invoice: reply.success, helper })
    fail()
    showError(reply.error)
  }

  return {
    ...state,
    now,
    /** Asks for the price again. Set once that has failed, after the customer was told why. */
    askAgain: hasFailed && !state.invoice ? tryAgain : undefined,
    road: { attempt, onReady, onFail: onLost },
    position: { notice, closeNotice, onSettings: tryOnReturn },
  }
}

/** The driving time of each leg in minutes. The legs are requested one after the other. */
async function getDistanceDuration({ pickupLoc, dropLoc }: RoutedDraft): Promise<number[]> {
  const minutes: number[] = []
  let from = pickupLoc
  for (const to of dropLoc) {
    const { seconds } = await wayBetween(from, to, { mode: 'driving' })
    if (seconds === undefined) throw new NoAnswer('The way to a stop is not known.')
    minutes.push(Math.round(seconds / 60))
    from = to
  }
  return minutes
}
