import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DriverOffer } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { DriverRating, type Review } from '#/orders/details/DriverRating'
import { type TripProgress, trackingSteps } from '#/orders/details/trackingSteps'
import { progressName } from '#/ui/names'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type OrderTrackingProps = Omit<TripProgress, 'targetLocation'> & {
  targetLocation: TripProgress['targetLocation'] | undefined
  offer: DriverOffer
  /** Shows the customer's rating of the driver once the trip is completed, or asks for one. */
  isRated?: boolean
}

/** The steps of a driver's trip, and beside them the rating. */
export function OrderTracking({ targetLocation, offer, isRated = false, ...progress }: OrderTrackingProps) {
  if (!targetLocation) return null
  const steps = trackingSteps({ ...progress, targetLocation })
  return (
    <View style={styles.row}>
      <View accessible role="img" aria-label={progressName(steps)} style={styles.steps}>
        {steps.map(({ label, isDone, isReached }, index) => (
          <View key={label} style={index > 0 && { flex: 1 }}>
            {index > 0 && <View style={[styles.bar, isReached && styles.done]} />}
            <View style={styles.step}>
              <View style={[styles.dot, isDone && styles.done]} />
              <Text size={10} rtl={{ size: 9 }} numberOfLines={1}>
                {label}
              </Text>
            </View>
          </View>
        ))}
      </View>
      {isRated && offer.status === 'completed' && <Rating offer={offer} />}
    </View>
  )
}

function Rating({ offer }: { offer: DriverOffer }) {
  const { driverID, orderID, tripCode } = offer
  const getReview = () => orderDetailsApi.getUserRatingsOnDriver({ userID: customerID(), driverID, orderID, tripCode })
  // The order may be open in two tabs. What was rated in one of them shows in the other.
  const review = useLoad(getReview, { onReturn: true, onError: () => {} })
  /** The rating that was just given. It stays visible if reading it from the service is slow or fails. */
  const [given, setGiven] = useState<Review>()
  const stored = review.data?.[0] ?? given
  // Once shown, the question stays, together with what the customer has written, even if the rating is read again.
  const [isShown, setIsShown] = useState(false)
  if (!isShown && !review.isLoading) setIsShown(true)
  if (!isShown) return null
  const onRated = (rating: Review) => {
    setGiven(rating)
    void review.reload()
  }
  return <DriverRating offer={offer} stored={stored} onRated={onRated} />
}

const open = '#CCCCCC'

const styles = StyleSheet.create({
  row: { minHeight: 200, flexDirection: 'row', alignItems: 'center', gap: 12 },
  steps: { width: '40%', height: 150 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: open },
  bar: { flex: 1, width: 2, marginStart: 4, backgroundColor: open },
  done: { backgroundColor: colors.PRIMARY_GREEN },
})
