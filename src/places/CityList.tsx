import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { localized } from '#/core/language'
import type { LocalizedName } from '#/core/records'
import { t } from '#/core/translations'
import { NoPlaceFound } from '#/places/NoPlaceFound'
import { PlaceRow } from '#/places/PlaceRow'
import { Icon } from '#/ui/Icon'
import { TextField } from '#/ui/TextField'
import { colors, edge } from '#/ui/theme'

type CityListProps<City> = { cities: City[]; onChoose: (city: City) => void }

/** A list of cities to choose from. The search matches the name that is shown and the English one. */
export function CityList<City extends LocalizedName>({ cities, onChoose }: CityListProps<City>) {
  const [searchInput, setSearchInput] = useState('')
  const wanted = searchInput.trim().toLowerCase()
  const found = cities.filter((city) => [localized(city), city.eng].some((name) => name.toLowerCase().includes(wanted)))
  return (
    <>
      <TextField
        placeholder={t('Search')}
        autoCorrect={false}
        value={searchInput}
        onChangeText={setSearchInput}
        start={<Icon name="search" size={22} color={colors.SECONDARY} />}
        style={styles.search}
      />
      {found.map((city) => (
        <PlaceRow key={city.eng} name={localized(city)} onPress={() => onChoose(city)} />
      ))}
      {found.length === 0 && <NoPlaceFound />}
    </>
  )
}

const styles = StyleSheet.create({ search: { marginHorizontal: edge, marginBottom: 8 } })
