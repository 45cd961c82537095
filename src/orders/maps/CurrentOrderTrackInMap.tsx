import { useState } from 'react'
import truckLocation from '#/assets/images/truckLocation.png'
import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { OrderMap } from '#/orders/maps/OrderMap'
import { destinationOf } from '#/orders/maps/route'
import { useDriverPosition } from '#/orders/maps/useDriverPosition'
import { positionOf } from '#/places/points'
import { Marker } from '#/platform/MapView'
import { Loader } from '#/ui/Loader'
import { MapPage } from '#/ui/map/MapPage'

/** Shows where a driver is, and the road to the next stop. */
export default function CurrentOrderTrackInMap() {
  const { pickupLoc, targetLoc, deliveryInformation, ...followed } = useParams('CurrentOrderTrackInMap')
  const { driverLoc, isSettled } = useDriverPosition(followed)
  const [{ pickUp, stops, destination }] = useState(() => {
    const [pickUp, stops] = [positionOf(pickupLoc), targetLoc.map(positionOf)]
    return { pickUp, stops, destination: destinationOf(pickUp, stops, deliveryInformation || undefined) }
  })
  return (
    <MapPage>
      {isSettled ? (
        <OrderMap pickUp={pickUp} stops={stops} way={driverLoc && destination ? [driverLoc, destination] : []}>
          {driverLoc && (
            <Marker
              isOnTop
              coordinate={driverLoc}
              anchor={{ x: 0.5, y: 0.5 }}
              label={t('driver')}
              picture={{ source: truckLocation, size: 50 }}
            />
          )}
        </OrderMap>
      ) : (
        <Loader />
      )}
    </MapPage>
  )
}
