import { StyleSheet } from 'react-native'
import { useGoBack, useParams } from '#/core/navigation'
import type { LocalizedName } from '#/core/records'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { CityList } from '#/places/CityList'
import { packagesApi } from '#/trips/packages/api'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** The cities for which packages of trips are sold. */
export default function MonthlyTripCitiesScreen() {
  const { Goback } = useParams('MonthlyTripCitiesScreen')
  const goBack = useGoBack()
  const cities = useLoad(() => packagesApi.listOfCitiesInMonthlyTrips())

  const citySelector = (city: LocalizedName) => {
    Goback(city)
    goBack()
  }

  return (
    <Screen title={t('Please_Select_City')} background={colors.WHITE_COLOR} style={styles.list}>
      <Loaded from={cities}>{(cities) => <CityList cities={cities} onChoose={citySelector} />}</Loaded>
    </Screen>
  )
}

const styles = StyleSheet.create({ list: { paddingHorizontal: 0 } })
