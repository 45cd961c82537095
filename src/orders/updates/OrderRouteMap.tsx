/*
 * Turns the places of an order into one ordered list, which feeds both the route and the markers
 * of a map inside a card. The window size sets the card, the map and the margins around the route.
 * When the map reports a failure, the handler from useAttempts is called, and the attempt value
 * from the same hook is handed back to the map.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { positionOf } from '#/places/points'
import { nameOfStop } from '#/places/RouteCard'
import type { Position } from '#/platform/types'
import { Card } from '#/ui/Card'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { RouteMap } from '#/ui/map/RouteMap'
import { useAttempts } from '#/ui/map/useAttempts'
import { Text } from '#/ui/Text'

/** A map with the route of an order, from its pick-up through all stops. */
export function OrderRouteMap({ order: { pickupLocation, targetLocation } }: { order: OrderRecord }) {
  const { width, height } = useWindowDimensions()
  const { attempt, tryOnReturn } = useAttempts()
  // Only the first pick-up location counts, and it must come first, because the markers take their
  // labels from the position in this list.
  const places = [...pickupLocation.slice(0, 1), ...targetLocation].map(positionOf)
  // The cast relies on at least one place being there. With a single place, both ends are the
  // same.
  const [from, to] = [places[0], places.at(-1)] as [Position, Position]
  // The centre lies midway between the first and the last place, whatever stops are between them:
  // latitudes 24.8 and 24.6 give 24.7. The deltas are fixed and do not grow with the distance.
  const region = {
    latitude: (from.latitude + to.latitude) / 2,
    longitude: (from.longitude + to.longitude) / 2,
    latitudeDelta: 0.019,
    longitudeDelta: 0.01,
  }
  const beside = width / 18
  return (
    <Card style={[styles.card, { height: width - 24 }]}>
      <Text variant="heading" style={styles.heading}>
        {t('Route_Map')}
      </Text>
      <View style={{ height: width - 63 }}>
        <RouteMap
          places={places}
          region={region}
          margins={{ top: height / 10, bottom: height / 20, left: beside, right: beside }}
          zoomButtons
          attempt={attempt}
          onFail={tryOnReturn}
        >
          {places.map((place, index) => {
            // Index 0 is the pick-up, so the stop at index 1 is passed to nameOfStop as 0. The
            // label is also the key, so two markers must not share one.
            const label = index === 0 ? t('Pickup') : nameOfStop(index - 1)
            return <PlaceMarker key={label} coordinate={place} label={label} />
          })}
        </RouteMap>
      </View>
    </Card>
  )
}

/**
 * The heading's height of 39 is part of the sum above: the card is width - 24 high, and width - 63
 * remains for the map. At a width of 390 that is 366 = 39 + 327. A change here needs the same
 * change there.
 */
const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  heading: { height: 39, paddingHorizontal: 12, paddingTop: 9 },
})
