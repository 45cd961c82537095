import dayjs from 'dayjs'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RoutedDraft } from '#/booking/draft'
import { slotText, startOf } from '#/booking/timeSlots'
import type { LocationEntry, PickupTime } from '#/core/records'
import { type TextKey, t } from '#/core/translations'
import { nameOfStop } from '#/places/RouteCard'
import type { MapHandle, Region } from '#/platform/types'
import { AppMap } from '#/ui/map/AppMap'
import { PickupTimeMarker } from '#/ui/map/PickupTimeMarker'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { type Road, RoadRoute } from '#/ui/map/RoadRoute'

type RouteMapProps = {
  draft: RoutedDraft
  /** A new attempt asks for the road again. */
  road: { attempt: number; onReady: (road: Road) => void; onFail: () => void }
  /** Changes the pick-up time. */
  onTime?: () => void
}

/** The roads from the pick-up to the last stop, between the cards that lie over the map. */
export function RouteMap({ draft: { pickupLoc, dropLoc, pickupObj }, road, onTime }: RouteMapProps) {
  const map = useRef<MapHandle>(null)
  const drop = dropLoc.at(-1) ?? pickupLoc
  const [height, setHeight] = useState(0)
  const covered = { top: 180 + 52 * dropLoc.length, bottom: 236 }
  /** Where the cards leave no room for the markers between them, the route takes the whole map. */
  const hasRoom = height - covered.top - covered.bottom > roomForMarkers.top + roomForMarkers.bottom

  return (
    <View style={StyleSheet.absoluteFill} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <AppMap ref={map} region={regionCalculation(pickupLoc, drop)} padding={hasRoom ? covered : undefined}>
        <RoadRoute
          key={road.attempt}
          from={positionOf(pickupLoc)}
          to={positionOf(drop)}
          via={dropLoc.slice(0, -1).map(positionOf)}
          onReady={(found) => {
            map.current?.fit(found.coordinates, roomForMarkers)
            road.onReady(found)
          }}
          onFail={road.onFail}
        />
        {dropLoc.map((place, index) => (
          <PlaceMarker key={nameOfStop(index)} coordinate={positionOf(place)} label={nameOfStop(index)} />
        ))}
        <PickupTimeMarker
          coordinate={positionOf(pickupLoc)}
          date={displayDate(pickupObj)}
          time={slotText(`${pickupObj.startTime} - ${pickupObj.endTime}`)}
          onPress={onTime}
        />
      </AppMap>
    </View>
  )
}

/** The drawings of the markers stand above their places and beside the map's own button. */
const roomForMarkers = { top: 72, right: 92, bottom: 16, left: 92 }

const positionOf = ({ lat, long }: LocationEntry) => ({ latitude: lat, longitude: long })

/** Both ends of the route, until its roads are known. */
const regionCalculation = (from: LocationEntry, to: LocationEntry): Region => ({
  latitude: (from.lat + to.lat) / 2,
  longitude: (from.long + to.long) / 2,
  latitudeDelta: Math.abs(from.lat - to.lat),
  longitudeDelta: Math.abs(from.long - to.long),
})

/** "Tue, 22 Dec" in the app's language. */
function displayDate(pickup: PickupTime) {
  const [weekday, month] = dayjs(startOf(pickup)).format('ddd MMM').split(' ') as [TextKey, TextKey]
  return `${t(weekday)}, ${pickup.day} ${t(month)}`
}
