import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { useWindowDimensions } from 'react-native'
import { t } from '#/core/translations'
import { regionCalculation } from '#/orders/maps/route'
import { nameOfStop } from '#/places/RouteCard'
import type { MapHandle, Position } from '#/platform/types'
import { AppMap } from '#/ui/map/AppMap'
import { useMapHeaderFoot } from '#/ui/map/MapPage'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { useAttempts } from '#/ui/map/useAttempts'
import { useRoad } from '#/ui/map/useRoad'

type OrderMapProps = {
  pickUp: Position
  stops: Position[]
  /** The places that the road joins, in their order. With fewer than two there is no road. */
  way: Position[]
  children?: ReactNode
}

/** A map with the points of an order and a road. Each new road is brought into view. */
export function OrderMap({ pickUp, stops, way, children }: OrderMapProps) {
  const map = useRef<MapHandle>(null)
  const { width, height } = useWindowDimensions()
  const margins = { top: height / 8, bottom: height / 8, left: width / 8, right: width / 8 }
  const { attempt, tryOnReturn } = useAttempts()
  const road = useRoad(way, { attempt, onFail: tryOnReturn })
  const showRoad = () => {
    // A truck that has arrived has no road ahead, so the map stays as it is.
    if (road && road.distance > 0.1) map.current?.fit(road.coordinates, margins)
  }
  const onRoad = useEffectEvent(showRoad)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new road is brought into view
  useEffect(() => onRoad(), [road])

  return (
    <AppMap
      ref={map}
      region={regionCalculation([pickUp, ...stops])}
      padding={{ top: useMapHeaderFoot() }}
      road={road?.coordinates}
      onReady={showRoad}
    >
      <PlaceMarker coordinate={pickUp} label={t('Pick_up')} />
      {stops.map((stop, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: stops never change their order
        <PlaceMarker key={index} coordinate={stop} label={nameOfStop(index)} />
      ))}
      {children}
    </AppMap>
  )
}
