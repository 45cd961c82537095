import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import googleMaps from '#/assets/images/google_maps.png'
import poweredByGoogle from '#/assets/images/powered_by_google_on_white.png'
import { useBackKey, useGoBack, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { FavoriteLocationList } from '#/places/FavoriteLocationList'
import type { PlaceChoice } from '#/places/geocoder'
import { PlaceRow } from '#/places/PlaceRow'
import { RemoveFavoriteLocation } from '#/places/RemoveFavoriteLocation'
import { useSavedPlaces } from '#/places/useSavedPlaces'
import { useSearch } from '#/places/useSearch'
import { Icon } from '#/ui/Icon'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

/** Finds one place for the screen that opened it: by its name, by a link, or among the saved ones. */
export default function AutoCompleteLocScreen() {
  const params = useParams('AutoCompleteLocScreen')
  const isDropLocation = params.isDropLocation === true
  const leave = useLeave()
  const choose = (choice: PlaceChoice) => leave(() => params.onGoBack(choice))
  /** Without a choice: the point is set on the opener's map. */
  const goBack = () => leave(() => params.isDropLocation && params.onGoBack(false))
  useBackKey(goBack)

  const { pickupLocInput, predictions, isFetchingUrl, inputHandler } = useSearch(choose)
  const saved = useSavedPlaces(isDropLocation ? 'delivery' : 'pickup')
  const [toBeRemoved, setToBeRemoved] = useState<string>()
  const title = t(isDropLocation ? 'Enter_Drop_location' : 'Enter_Pickup_location')

  return (
    <Screen
      scrolls={false}
      background={colors.WHITE_COLOR}
      header={<MainBackButtonHeader title={title} onPress={goBack} />}
      footer={<Picture source={poweredByGoogle} width={144} height={18} style={{ alignSelf: 'center' }} />}
    >
      <TextField
        autoFocus
        autoCorrect={false}
        placeholder={title}
        value={pickupLocInput ?? ''}
        onChangeText={inputHandler}
        start={<Icon name="search" size={22} color={colors.SECONDARY} />}
        end={isFetchingUrl && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />}
        style={styles.field}
      />
      <Touchable accessibilityLabel={t('Set_Location_on_map')} onPress={goBack} style={styles.map}>
        <Picture source={googleMaps} width={24} height={24} />
        <Text font="medium" rtl={{ size: 16, font: 'bold' }} color={colors.PRIMARY_GREEN}>
          {t('Set_Location_on_map')}
        </Text>
      </Touchable>

      {!pickupLocInput ? (
        <FavoriteLocationList
          savedData={saved.favoriteLocations}
          isDropLocation={isDropLocation}
          isLoading={saved.isLoadingFavoriteLocation}
          leaving={saved.leaving}
          onSelectFavLocation={choose}
          removeLocation={setToBeRemoved}
        />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
          {predictions?.map((prediction) => (
            <PlaceRow
              key={prediction.reference}
              name={prediction.structured_formatting.main_text}
              address={prediction.structured_formatting.secondary_text}
              onPress={() => choose(prediction)}
            />
          ))}
          {predictions?.length === 0 && (
            <View style={styles.nothing}>
              <Text variant="heading">{t('Sorry_no_locations_found')}</Text>
              <Text variant="secondary">{t('Please_try_with_other_location')}</Text>
            </View>
          )}
        </ScrollView>
      )}

      <RemoveFavoriteLocation
        isVisible={!!toBeRemoved}
        isDropLocation={isDropLocation}
        onClose={() => setToBeRemoved(undefined)}
        onRemoveFavoritePress={() => {
          setToBeRemoved(undefined)
          if (toBeRemoved) void saved.deleteFavoriteLocation(toBeRemoved)
        }}
      />
    </Screen>
  )
}

/** Goes back once, after the opener has been told; whatever comes later, a second press or a slow link, is nothing to it. */
function useLeave() {
  const back = useGoBack()
  const isLeft = useRef(false)
  useEffect(
    () => () => {
      isLeft.current = true
    },
    [],
  )
  return (tell: () => void) => {
    if (isLeft.current) return
    isLeft.current = true
    tell()
    back()
    Keyboard.dismiss()
  }
}

const styles = StyleSheet.create({
  field: { margin: edge, marginBottom: 0 },
  map: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: edge,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  nothing: { alignItems: 'center', gap: 4, paddingTop: 48 },
})
