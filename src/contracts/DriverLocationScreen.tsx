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

/** The position of a contract's driver. It is read when the screen opens and when the customer comes back to it. */
export default function DriverLocationScreen() {
  const { driverID } = useParams('DriverLocationScreen')
  const { data, isLoading } = useLoad(
    () => orderDetailsApi.getDriverCurrentLocationForUser({ userID: customerID(), driverID }),
    { onReturn: true, onError: () => {} },
  )
  const [longitude, latitude] = data?.coordinates ?? []
  return (
    <MapPage hasTypes={false}>
      {latitude !== undefined && longitude !== undefined ? (
        <AppMap key={`${latitude},${longitude}`} region={regionAt({ latitude, longitude })} zoomButtons>
          <Marker coordinate={{ latitude, longitude }} />
        </AppMap>
      ) : isLoading ? (
        <Loader />
      ) : (
        <PageState heading={t('Something_went_wrong')} text={t('Please_try_again_or_raise_a_ticket')} />
      )}
    </MapPage>
  )
}
