import { useNavigation } from '@react-navigation/native'
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useGoBack, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { AddressCard } from '#/places/AddressCard'
import { cityAround } from '#/places/cities'
import type { PlaceChoice } from '#/places/geocoder'
import { PredictionList } from '#/places/PredictionList'
import { useCityPoint } from '#/places/useCityPoint'
import { geoCodingApiTrackingEvent } from '#/places/userLocation'
import { useSearch } from '#/places/useSearch'
import { noTitle, useHeader } from '#/ui/headerInFront'
import { Icon } from '#/ui/Icon'
import { MapType } from '#/ui/map/MapType'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { TextField } from '#/ui/TextField'
import { colors, edge, fieldHeight } from '#/ui/theme'

/** Chooses the address in the rental city to which the trucks come. */
export default function MonthlyContractAddressScreen() {
  const { cityObject, onGoBack } = useParams('MonthlyContractAddressScreen')
  const navigation = useNavigation()
  const goBack = useGoBack()
  const insets = useSafeAreaInsets()
  const point = useCityPoint(`${cityObject.eng} Saudi Arabia`, {
    startsInStreet: true,
    onPlace: ({ location }, lookup) => geoCodingApiTrackingEvent(location, undefined, lookup),
  })
  const { place, firstRegion } = point
  const [isChecking, run] = useBusy()
  const choose = (choice: PlaceChoice) => {
    inputHandler('')
    Keyboard.dismiss()
    void point.getSelectedLocation(choice)
  }
  const { pickupLocInput, predictions, isSearching, inputHandler } = useSearch(choose)

  const confirm = () =>
    run(async (isWanted) => {
      if (!place) return
      const isInside = await cityAround([cityObject], place)
      // The customer may have moved the map or opened another tab meanwhile.
      if (!isWanted() || !point.isChosen(place) || !navigation.isFocused()) return
      if (!isInside) return DropDownHolder.alert('error', '', `You can't place the order out side of ${cityObject.eng}`)
      // The contract holds this address, so it gets the address's own coordinates instead of those under the pin.
      onGoBack({ ...place, location: { ...place.location, ...place.addressPoint } })
      goBack()
    })

  const top = insets.top + 8
  // Keeps messages below the search field, by which a refused address is corrected.
  useHeader(top + fieldHeight, noTitle)
  return (
    <View style={styles.screen}>
      <PinnedMap {...point.pin} region={firstRegion} label={t('Pick_up')} />
      <AddressCard
        address={place?.location.address}
        text={t('confirm')}
        disabled={!place}
        loading={point.isBusy || isChecking || !firstRegion}
        onPress={confirm}
      />
      {pickupLocInput && predictions && (
        <View style={[styles.found, { paddingTop: top + 58 }]}>
          <PredictionList predictions={predictions} onChoose={choose} />
        </View>
      )}
      <View pointerEvents="box-none" style={[styles.top, { top }]}>
        <TextField
          placeholder={t('Search')}
          autoCorrect={false}
          value={pickupLocInput ?? ''}
          onChangeText={inputHandler}
          start={<Icon name="search" size={22} color={colors.SECONDARY} />}
          end={isSearching && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />}
        />
        {!pickupLocInput && <MapType />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', start: edge, end: edge },
  found: { ...StyleSheet.absoluteFill, backgroundColor: colors.WHITE_COLOR },
})
