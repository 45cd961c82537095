import type { DeliveryProgress, LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { nameOfDelivery, pointOf } from '#/orders/updates/progress'

type TrackingStep = {
  label: string
  isDone: boolean
  /** Whether the driver has covered the way to this step. */
  isReached: boolean
}

export type TripProgress = {
  pickUp: DeliveryProgress['pickupPoints'] | null
  delivery: DeliveryProgress['deliveryPoints'] | null
  targetLocation: LocationEntry[]
  /** "completed" once the whole trip is over. */
  orderStatus: string
}

/** The steps of a trip, from its acceptance to the last stop. A step without a record is done if a later one is. */
export function trackingSteps({ pickUp, delivery, targetLocation, orderStatus }: TripProgress): TrackingStep[] {
  const isCompleted = orderStatus === 'completed'
  const isApproved = (stop: number) => pointOf(delivery, stop)?.status === 'approved'
  const isPickedUp =
    !!pickUp && (pickUp[0]?.pickupPoint.status === 'approved' || isApproved(1) || isApproved(2) || isCompleted)
  const stops = targetLocation.map((_, index) => {
    const [stop, isKnown] = [index + 1, pointOf(delivery, index + 1) !== undefined]
    return {
      label: nameOfDelivery(stop),
      isDone: isKnown && (isApproved(stop) || isCompleted),
      isReached: isKnown && (isApproved(stop) || isApproved(2) || isCompleted),
    }
  })
  return [
    { label: t('Accepted'), isDone: true, isReached: true },
    { label: t('Pick_up'), isDone: isPickedUp, isReached: isPickedUp },
    ...stops,
    { label: t('completed'), isDone: isCompleted, isReached: isCompleted },
  ]
}
