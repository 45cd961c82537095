import { type ReactNode, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import type { RoutedDraft } from '#/booking/draft'
import { hoursText, startOf } from '#/booking/timeSlots'
import { dateText } from '#/core/days'
import { listed } from '#/core/language'
import type { PickupTime } from '#/core/records'
import { t } from '#/core/translations'
import { positionOf } from '#/places/points'
import { nameOfStop, RouteCard, StopRow } from '#/places/RouteCard'
import { isRightToLeft } from '#/platform/direction'
import { PickupTimeMarker } from '#/ui/map/PickupTimeMarker'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { RouteMap } from '#/ui/map/RouteMap'
import type { Road } from '#/ui/map/useRoad'
import { colors, edge, radii, shadows } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type BookedRouteProps = {
  draft: Pick<RoutedDraft, 'pickupLoc' | 'dropLoc' | 'pickupObj'>
  road: { attempt: number; onReady: (road: Road) => void; onFail: () => void }
  /** Opens the choice of another pick-up time. */
  onTime?: () => void
  header: ReactNode
  /** Shown below the points of the route. */
  below?: ReactNode
  /** Shown at the bottom: what is ordered, and the button to go on. */
  children: ReactNode
}

/** A booking on the map, with the points of its route at the top, the order at the bottom and the roads in between. */
export function BookedRoute({ draft, road, onTime, header, below, children }: BookedRouteProps) {
  const { pickupLoc, dropLoc, pickupObj } = draft
  const isLow = useIsLow()
  const isShort = isLow && dropLoc.length > 1
  const [covered, setCovered] = useState({ top: 0, bottom: 0 })
  const measure = (edge: 'top' | 'bottom', from: number) => (event: LayoutChangeEvent) => {
    const { height } = event.nativeEvent.layout
    setCovered((before) => ({ ...before, [edge]: from + height }))
  }

  const places = [pickupLoc, ...dropLoc].map(positionOf)
  const [pickup, ...drops] = places as [(typeof places)[number], ...typeof places]
  const middle = drops.reduce((sum, { latitude }) => sum + latitude, 0) / drops.length
  const isBelow = pickup.latitude < middle

  return (
    <View style={styles.screen}>
      {covered.top > 0 && covered.bottom > 0 && (
        <RouteMap
          {...road}
          places={places}
          padding={covered}
          margins={{ ...beside(), top: isBelow ? (isLow ? 12 : 72) : 76, bottom: isBelow ? 76 : 12 }}
        >
          {drops.map((place, index) => (
            <PlaceMarker key={nameOfStop(index)} coordinate={place} label={nameOfStop(index)} isDot={isLow} />
          ))}
          <PickupTimeMarker
            coordinate={pickup}
            date={displayDate(pickupObj)}
            time={hoursText(pickupObj)}
            isBelow={isBelow}
            onPress={onTime}
          />
        </RouteMap>
      )}
      {header}
      <View pointerEvents="box-none" style={styles.top}>
        <View onLayout={measure('top', top)}>
          <RouteCard>
            <StopRow label={t('Pickup_Location')} place={pickupLoc} isShort={isShort} isFirst />
            {dropLoc.map((place, index) => (
              <StopRow
                key={nameOfStop(index)}
                label={nameOfStop(index)}
                place={place}
                isShort={isShort}
                isLast={index === dropLoc.length - 1}
              />
            ))}
          </RouteCard>
        </View>
        {below}
      </View>
      <View onLayout={measure('bottom', bottom)} style={styles.foot}>
        {children}
      </View>
    </View>
  )
}

/** Leaves room beside the route for the label with the pick-up time, and at one side also for the map's own button. */
const beside = () => (isRightToLeft() ? { left: 136, right: 76 } : { left: 76, right: 136 })
const [top, bottom] = [120, 10]

/** "Tue, 22 Dec" in the app's language. */
const displayDate = (pickup: PickupTime) => dateText(startOf(pickup), listed('ddd', 'D MMM'))

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top, start: edge, end: edge },
  foot: {
    position: 'absolute',
    bottom,
    start: edge,
    end: edge,
    padding: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
})
