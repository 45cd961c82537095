import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOnFocus } from '#/core/navigation'
import type { Edges, MapHandle, MapMove, MapViewProps, Position, Region } from '#/platform/types'
import { AppMap } from '#/ui/map/AppMap'
import { type Road, useRoad } from '#/ui/map/useRoad'

type RouteMapProps = Pick<MapViewProps, 'padding' | 'zoomButtons' | 'children'> & {
  /** At least two, in the order of the route. */
  places: Position[]
  /** Room for markers around the route. */
  margins: Edges
  /** Shown until the route is loaded. By default a region with both ends. */
  region?: Region
  onReady?: (road: Road) => void
  onFail?: () => void
  /** Change this number to load the route again. */
  attempt?: number
}

/** A map with the route between places. It shows the whole route until the customer moves the map. */
export function RouteMap({
  places,
  margins,
  region = regionCalculation(places),
  onReady,
  onFail,
  attempt,
  padding,
  zoomButtons,
  children,
}: RouteMapProps) {
  const map = useRef<MapHandle>(null)
  const isMoved = useRef(false)
  const road = useRoad(places, { onReady, onFail, attempt })?.coordinates
  const [size, setSize] = useState({ width: 0, height: 0 })

  const { top = 0, bottom = 0 } = padding ?? {}
  const hasRoom = size.height - top - bottom > (margins.top ?? 0) + (margins.bottom ?? 0)
  const showRoad = (how?: MapMove) => {
    if (road && size.width > 0 && !isMoved.current) map.current?.fit(road, margins, how)
  }
  const onChange = useEffectEvent(showRoad)
  const room = JSON.stringify([size, padding, margins])
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new route or size fits the map again
  useEffect(() => onChange(), [road, room])
  useOnFocus(() => showRoad({ animated: false }))

  return (
    <View
      style={StyleSheet.absoluteFill}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
    >
      <AppMap
        ref={map}
        region={region}
        // If the padding leaves no room, the route is drawn under the elements that cover the map.
        padding={hasRoom ? padding : undefined}
        zoomButtons={zoomButtons}
        road={road}
        onReady={showRoad}
        onDrag={() => {
          isMoved.current = true
        }}
      >
        {children}
      </AppMap>
    </View>
  )
}

/** The region between the first and the last place. */
function regionCalculation(places: Position[]): Region {
  const [from, to] = [places[0], places.at(-1)] as [Position, Position]
  return {
    latitude: (from.latitude + to.latitude) / 2,
    longitude: (from.longitude + to.longitude) / 2,
    latitudeDelta: Math.abs(from.latitude - to.latitude),
    longitudeDelta: Math.abs(from.longitude - to.longitude),
  }
}
