import { useParams } from '#/core/navigation'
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

/** The position of a contract's driver at the moment when the screen was opened. */
export default function DriverLocationScreen() {
  const { driverID } = useParams('DriverLocationScreen')
  const { data, isLoading } = useLoad(
    () => orderDetailsApi.getDriverCurrentLocationForUser({ userID: customerID(), driverID }),
    { onError: () => {} },
  )
  const [longitude, latitude] = data?.coordinates ?? []
  return (
    <MapPage hasTypes={false}>
      {latitude !== undefined && longitude !== undefined ? (
        <AppMap region={regionAt({ latitude, longitude })} zoomButtons>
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
