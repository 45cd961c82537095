import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { DriverRating, type RatedTrip, type Review } from '#/orders/details/DriverRating'
import { type TripProgress, trackingSteps } from '#/orders/details/trackingSteps'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type OrderTrackingProps = Omit<TripProgress, 'targetLocation'> & {
  targetLocation: TripProgress['targetLocation'] | undefined
  /** The driver's own: only a finished trip can be rated. */
  tripStatus: string
  /** Names the trip where the customer may rate its driver. */
  trip?: RatedTrip
}

/** A driver's trip as a line of steps, and beside it, once it has ended, what the customer thinks of him. */
export function OrderTracking({ targetLocation, tripStatus, trip, ...progress }: OrderTrackingProps) {
  if (!targetLocation) return null
  const steps = trackingSteps({ ...progress, targetLocation })
  return (
    <View style={styles.row}>
      <View style={styles.steps}>
        {steps.map(({ label, isDone, isReached }, index) => (
          <View key={label} style={index > 0 && { flex: 1 }}>
            {index > 0 && <View style={[styles.bar, isReached && styles.done]} />}
            <View style={styles.step}>
              <View style={[styles.dot, isDone && styles.done]} />
              <Text size={10} rtl={{ size: 9 }} numberOfLines={1} style={{ flexShrink: 1 }}>
                {label}
              </Text>
            </View>
          </View>
        ))}
      </View>
      {trip && tripStatus === 'completed' && <Rating trip={trip} />}
    </View>
  )
}

/** The rating that the customer has given, or the way to give one. */
function Rating({ trip }: { trip: RatedTrip }) {
  const getReview = () => orderDetailsApi.getUserRatingsOnDriver({ userID: customerID(), ...trip })
  const review = useLoad(getReview, { onError: () => {} })
  /** Given a moment ago: it stands also where the next answer is late, or never comes. */
  const [given, setGiven] = useState<Review>()
  const stored = review.data?.[0] ?? given
  if (review.isLoading && !review.data && !given) return null
  const onRated = (rating: Review) => {
    setGiven(rating)
    void review.reload()
  }
  return <DriverRating trip={trip} stored={stored} onRated={onRated} />
}

const open = '#CCCCCC'

const styles = StyleSheet.create({
  row: { minHeight: 176, flexDirection: 'row', alignItems: 'center', gap: 12 },
  steps: { width: '38%', height: 150 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: open },
  bar: { flex: 1, width: 2, marginStart: 4, backgroundColor: open },
  done: { backgroundColor: colors.PRIMARY_GREEN },
})
