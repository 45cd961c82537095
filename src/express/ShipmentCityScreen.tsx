import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import { localized } from '#/core/language'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { PacketCity } from '#/core/records'
import { getState, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { getAllowedCities } from '#/express/loaders'
import { PlaceRow } from '#/places/PlaceRow'
import { Icon } from '#/ui/Icon'
import { Loader } from '#/ui/Loader'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'
import { colors, edge } from '#/ui/theme'

/** The cities from which the boxes can go, or to which. */
export default function ShipmentCityScreen() {
  const { type, selectedPickUpCity, selectedDropCity, onGoBack } = useParams('ShipmentCityScreen')
  const openRoute = useOpenRoute()
  const packetCities = useStore((state) => state.packetCities)
  const [searchInput, setSearchInput] = useState('')

  // The home screen has asked for them; without an answer there, they are asked for here.
  useEffect(() => {
    if (!getState().packetCities) void getAllowedCities()
  }, [])

  if (!packetCities) return <Loader />

  const cities = type === 'pickUp' ? packetCities.pickUpCities : packetCities.deliveryCities
  const found = cities.filter((city) => localized(city).toLowerCase().includes(searchInput.toLowerCase()))

  const citySelector = (city: PacketCity) => {
    const otherEnd = type === 'pickUp' ? selectedDropCity : selectedPickUpCity
    if (otherEnd?.eng === city.eng)
      return DropDownHolder.alert('warn', t('Pick_up_and_delivery_cities_are_cannot_be_the_same'))
    openRoute('ShipmentLocScreen', { type, city, onGoBack })
  }

  return (
    <Screen background={colors.WHITE_COLOR} style={styles.list}>
      <TextField
        placeholder={t('Search')}
        autoCorrect={false}
        value={searchInput}
        onChangeText={setSearchInput}
        start={<Icon name="search" size={22} color={colors.SECONDARY} />}
        style={styles.search}
      />
      {found.map((city) => (
        <PlaceRow key={city.eng} name={localized(city)} onPress={() => citySelector(city)} />
      ))}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 0 },
  search: { marginHorizontal: edge, marginBottom: 8 },
})
