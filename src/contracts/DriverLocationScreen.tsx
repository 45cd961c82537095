import { StyleSheet, View } from 'react-native'
import { useGoBack, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { regionAt } from '#/places/points'
import { Marker } from '#/platform/MapView'
import { BackDisc } from '#/ui/BackDisc'
import { Loader } from '#/ui/Loader'
import { AppMap } from '#/ui/map/AppMap'
import { PageState } from '#/ui/PageState'

/** Where a driver of a contract was as the screen opened. */
export default function DriverLocationScreen() {
  const { driverID } = useParams('DriverLocationScreen')
  const goBack = useGoBack()
  const { data, isLoading } = useLoad(
    () => orderDetailsApi.getDriverCurrentLocationForUser({ userID: customerID(), driverID }),
    { onError: () => {} },
  )
  const [longitude, latitude] = data?.coordinates ?? []
  return (
    <View style={{ flex: 1 }}>
      {latitude !== undefined && longitude !== undefined ? (
        <AppMap region={regionAt({ latitude, longitude })} zoomButtons>
          <Marker coordinate={{ latitude, longitude }} />
        </AppMap>
      ) : isLoading ? (
        <Loader />
      ) : (
        <PageState heading={t('Something_went_wrong')} text={t('Please_try_again_or_raise_a_ticket')} />
      )}
      <View pointerEvents="box-none" style={styles.top}>
        <BackDisc onPress={goBack} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ top: { position: 'absolute', top: 20, start: 20, end: 20, flexDirection: 'row' } })
