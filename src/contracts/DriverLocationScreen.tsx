import { contractsApi } from '#/contracts/api'
import { hasLeft } from '#/contracts/DriverDetails'
import { useParams } from '#/core/navigation'
import { same } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { regionAt } from '#/places/points'
import { Marker } from '#/platform/MapView'
import { Loader } from '#/ui/Loader'
import { AppMap } from '#/ui/map/AppMap'
import { MapPage } from '#/ui/map/MapPage'
import { PageState } from '#/ui/PageState'

/**
 * The position of a contract's driver. The position is loaded when the screen opens and when the customer comes back to
 * it. Once the driver has left the contract it is not loaded any more, since the driver may work for another customer.
 */
export default function DriverLocationScreen() {
  const { contract, driverID } = useParams('DriverLocationScreen')
  const { userID, contractID } = contract
  const { data, isLoading } = useLoad(
    async () => {
      const details = await contractsApi.getMonthlyContractDetails({ userID, contractID })
      const isDriving = details.success?.offers?.some((driver) => same(driver.driverID, driverID) && !hasLeft(driver))
      if (!isDriving) return undefined
      return orderDetailsApi.getDriverCurrentLocationForUser({ userID: customerID(), driverID })
    },
    { onReturn: true, onError: () => {} },
  )
  const [longitude, latitude] = data?.coordinates ?? []
  return (
    <MapPage hasTypes={false}>
      {latitude !== undefined && longitude !== undefined ? (
        <AppMap key={`${latitude},${longitude}`} region={regionAt({ latitude, longitude })} zoomButtons>
          <Marker label={t('Driver_Location')} coordinate={{ latitude, longitude }} />
        </AppMap>
      ) : isLoading ? (
        <Loader />
      ) : (
        <PageState heading={t('Something_went_wrong')} text={t('Please_try_again_or_raise_a_ticket')} />
      )}
    </MapPage>
  )
}
