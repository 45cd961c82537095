import { type Helper, helperHandler } from '#/booking/choices/workers'
import type { RoutedDraft } from '#/booking/draft'
import { placementApi } from '#/booking/placement/api'
import { farthest, isTooFar, warnOfDistance } from '#/booking/placement/distance'
import { type InvoiceDetails, listOfCities, priceRequest, type Route } from '#/booking/placement/order'
import { useAttempts } from '#/booking/placement/useAttempts'
import { ifAnswered, NoAnswer } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { wayBetween } from '#/places/geocoder'
import { useDevicePosition } from '#/places/useDevicePosition'
import type { Road } from '#/ui/map/RoadRoute'

/** The booking as it stands on the confirmation: its time may still change. */
export type Booking = { now: () => RoutedDraft; change: (changes: Partial<RoutedDraft>) => void }

/** Measures the route as soon as the map has found it, and asks the order service what it costs. */
export function useRoutePrice(booking: Booking) {
  const { userID } = useProfile()
  const { read, notice, closeNotice } = useDevicePosition()
  /** Each attempt begins with the road. */
  const { attempt, hasFailed, fail, tryAgain, tryOnReturn } = useAttempts()
  const [state, set, now] = useScreenState({
    /** The small truck does not go so far. */
    isRefused: false,
    route: undefined as Route | undefined,
    /** The workers, at the price of such a route. */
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
    await priceValidation()
  }

  const onLost = () => {
    fail()
    tryOnReturn()
    showServerIssue()
  }

  const priceValidation = async () => {
    const { route } = now()
    if (!route) return
    if (route.distance === 0) return refuse(t('PickUp_and_drop_locations_cannot_be_same'))
    // The service prices no order without knowing where the customer is.
    const userLocation =
      booking.now().userLocation ?? (await read({ isAsked: true, onRetry: () => void priceValidation() }))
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
    // Where the chosen workers do not go, the order is priced without them.
    const helper = draft.selectedHelper ? helperHandler(draft.selectedHelper, listOfCities(draft)) : undefined
    const reply = await ifAnswered(placementApi.priceOfOrder(priceRequest(draft, route, { userID, helper })))
    if (!reply) return onLost()
    if (reply.success) return set({ invoice: reply.success, helper })
    fail()
    showError(reply.error)
  }

  return {
    ...state,
    now,
    /** There is no price, and the customer has read why: this asks for it anew. */
    askAgain: hasFailed && !state.invoice ? tryAgain : undefined,
    road: { attempt, onReady, onFail: onLost },
    position: { notice, closeNotice, onSettings: tryOnReturn },
  }
}

/** The minutes of each leg, asked for one by one. */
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
