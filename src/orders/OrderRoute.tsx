import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { nameOfStop } from '#/places/RouteCard'
import { OrderLocation } from '#/ui/OrderLocation'

type OrderRouteProps = { pickupLocation: LocationEntry[]; targetLocation: LocationEntry[] }

/** The way of an order, from its pick-up point to its last stop. */
export const OrderRoute = ({ pickupLocation: [pickup], targetLocation }: OrderRouteProps) => (
  <>
    {pickup && <OrderLocation locationPoint={t('Start')} orderArea={pickup.city} address={pickup.address} />}
    {targetLocation.map(({ city, address }, index) => (
      <OrderLocation
        key={nameOfStop(index)}
        locationPoint={nameOfStop(index)}
        orderArea={city}
        address={address}
        isStop={index === targetLocation.length - 1}
      />
    ))}
  </>
)
