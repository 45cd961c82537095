import { type ReactNode, useRef } from 'react'
import { ActivityIndicator, Keyboard, StyleSheet } from 'react-native'
import googleMaps from '#/assets/images/google_maps.png'
import poweredByGoogle from '#/assets/images/powered_by_google_on_white.png'
import { type Routes, useBackKey, useGoBack } from '#/core/navigation'
import { t } from '#/core/translations'
import type { PlaceChoice } from '#/places/geocoder'
import { PredictionList } from '#/places/PredictionList'
import { useSearch } from '#/places/useSearch'
import { Icon } from '#/ui/Icon'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

type PlaceSearchProps = {
  /** The parameters that the search screen was opened with. */
  params: Routes['AutoCompleteLocScreen']
  /** Shown below the empty field, in place of the last suggestions. */
  whenEmpty?: (choose: (choice: PlaceChoice) => void) => ReactNode
}

/** Finds a place by its name or by a map link, and returns it to the screen that opened the search. */
export function PlaceSearch({ params, whenEmpty }: PlaceSearchProps) {
  const leave = useLeave()
  const choose = (choice: PlaceChoice) => leave(() => params.onGoBack(choice))
  /** Goes back without a place. The customer then sets the point on the map. */
  const goBack = () => leave()
  useBackKey(goBack)

  const { pickupLocInput, predictions, isSearching, inputHandler } = useSearch(choose)
  const title = t(params.isDropLocation ? 'Enter_Drop_location' : 'Enter_Pickup_location')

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
        end={isSearching && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />}
        style={styles.field}
      />
      <Touchable accessibilityLabel={t('Set_Location_on_map')} onPress={goBack} style={styles.map}>
        <Picture source={googleMaps} width={24} height={24} />
        <Text font="medium" color={colors.PRIMARY_GREEN}>
          {t('Set_Location_on_map')}
        </Text>
      </Touchable>
      {whenEmpty && !pickupLocInput ? (
        whenEmpty(choose)
      ) : (
        <PredictionList predictions={predictions} onChoose={choose} />
      )}
    </Screen>
  )
}

/** Goes back only once. A second press, or a map link that is opened while the screen slides away, does nothing. */
function useLeave() {
  const back = useGoBack()
  const isLeft = useRef(false)
  return (tell?: () => void) => {
    if (isLeft.current) return
    isLeft.current = true
    tell?.()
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
})
