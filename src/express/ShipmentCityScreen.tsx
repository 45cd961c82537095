import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { PacketCity } from '#/core/records'
import { getState, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { getAllowedCities } from '#/express/loaders'
import { CityList } from '#/places/CityList'
import { Loader } from '#/ui/Loader'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** The cities from which the boxes can go, or to which. */
export default function ShipmentCityScreen() {
  const { type, selectedPickUpCity, selectedDropCity, onGoBack } = useParams('ShipmentCityScreen')
  const openRoute = useOpenRoute()
  const packetCities = useStore((state) => state.packetCities)

  // The home screen has asked for them; without an answer there, they are asked for here.
  useEffect(() => {
    if (!getState().packetCities) void getAllowedCities()
  }, [])

  if (!packetCities) return <Loader />

  const citySelector = (city: PacketCity) => {
    const otherEnd = type === 'pickUp' ? selectedDropCity : selectedPickUpCity
    if (otherEnd?.eng === city.eng)
      return DropDownHolder.alert('warn', t('Pick_up_and_delivery_cities_are_cannot_be_the_same'))
    openRoute('ShipmentLocScreen', { type, city, onGoBack })
  }

  return (
    <Screen background={colors.WHITE_COLOR} style={styles.list}>
      <CityList
        cities={type === 'pickUp' ? packetCities.pickUpCities : packetCities.deliveryCities}
        onChoose={citySelector}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({ list: { paddingHorizontal: 0 } })
