import { useState } from 'react'
import { useParams } from '#/core/navigation'
import { OrderMap } from '#/orders/maps/OrderMap'
import { positionOf } from '#/places/points'
import { MapPage } from '#/ui/map/MapPage'

/** Shows the route of an order, from the pick-up point through all stops. */
export default function TrackInMap() {
  const { pickupLoc, targetLoc } = useParams('TrackInMap')
  const [pickUp] = useState(() => positionOf(pickupLoc))
  const [stops] = useState(() => targetLoc.map(positionOf))
  return (
    <MapPage>
      <OrderMap pickUp={pickUp} stops={stops} way={[pickUp, ...stops]} />
    </MapPage>
  )
}
