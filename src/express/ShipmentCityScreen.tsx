import { StyleSheet } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { PacketCity } from '#/core/records'
import { useLoad } from '#/core/screen'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { getAllowedCities } from '#/express/loaders'
import { CityList } from '#/places/CityList'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** The cities where boxes can be picked up or delivered. */
export default function ShipmentCityScreen() {
  const { type, selectedPickUpCity, selectedDropCity, onGoBack } = useParams('ShipmentCityScreen')
  const openRoute = useOpenRoute()
  const packetCities = useStore((state) => state.packetCities)

  // The home screen has loaded the cities. If that failed, they are loaded here.
  const asked = useLoad(() => (packetCities ? undefined : getAllowedCities()))

  const citySelector = (city: PacketCity) => {
    const otherEnd = type === 'pickUp' ? selectedDropCity : selectedPickUpCity
    if (otherEnd?.eng === city.eng)
      return DropDownHolder.alert('warn', t('Pick_up_and_delivery_cities_are_cannot_be_the_same'))
    openRoute('ShipmentLocScreen', { type, city, onGoBack })
  }

  return (
    <Screen background={colors.WHITE_COLOR} style={styles.list}>
      <Loaded from={{ ...asked, data: packetCities ?? undefined }}>
        {({ pickUpCities, deliveryCities }) => (
          <CityList cities={type === 'pickUp' ? pickUpCities : deliveryCities} onChoose={citySelector} />
        )}
      </Loaded>
    </Screen>
  )
}

const styles = StyleSheet.create({ list: { paddingHorizontal: 0 } })
