import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Edges, MapHandle, MapViewProps, Position, Region } from '#/platform/types'
import { AppMap } from '#/ui/map/AppMap'
import { type Road, RoadRoute } from '#/ui/map/RoadRoute'

type RouteMapProps = Pick<MapViewProps, 'padding' | 'zoomButtons' | 'children'> & {
  /** At least two, in the order of the way. */
  places: Position[]
  /** Room for the drawings beside the places. */
  margins: Edges
  /** What it shows until the road is known; both ends unless given. */
  region?: Region
  onReady?: (road: Road) => void
  onFail?: () => void
  /** A new attempt asks for the road again. */
  attempt?: number
}

/** The road from place to place. All of it is shown, whatever room there is, until the customer moves the map. */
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
  const [road, setRoad] = useState<Position[]>()
  const [size, setSize] = useState({ width: 0, height: 0 })

  const { top = 0, bottom = 0 } = padding ?? {}
  const hasRoom = size.height - top - bottom > (margins.top ?? 0) + (margins.bottom ?? 0)
  const showRoad = useEffectEvent(() => {
    if (road && size.width > 0 && !isMoved.current) map.current?.fit(road, margins)
  })
  const room = JSON.stringify([size, padding, margins])
  // biome-ignore lint/correctness/useExhaustiveDependencies: another road or other room is another view
  useEffect(() => showRoad(), [road, room])

  const [from, ...others] = places as [Position, ...Position[]]
  return (
    <View
      style={StyleSheet.absoluteFill}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
    >
      <AppMap
        ref={map}
        region={region}
        // What leaves no room between it takes the road below it.
        padding={hasRoom ? padding : undefined}
        zoomButtons={zoomButtons}
        onDrag={() => {
          isMoved.current = true
        }}
      >
        <RoadRoute
          key={attempt}
          from={from}
          to={others.at(-1) ?? from}
          via={others.slice(0, -1)}
          onReady={(found) => {
            setRoad(found.coordinates)
            onReady?.(found)
          }}
          onFail={onFail}
        />
        {children}
      </AppMap>
    </View>
  )
}

/** The first place and the last. */
function regionCalculation(places: Position[]): Region {
  const [from, to] = [places[0], places.at(-1)] as [Position, Position]
  return {
    latitude: (from.latitude + to.latitude) / 2,
    longitude: (from.longitude + to.longitude) / 2,
    latitudeDelta: Math.abs(from.latitude - to.latitude),
    longitudeDelta: Math.abs(from.longitude - to.longitude),
  }
}
