import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import favoriteGreen from '#/assets/images/favoriteGreen.png'
import { t } from '#/core/translations'
import type { FavoriteLocation } from '#/places/api'
import { PlaceRow } from '#/places/PlaceRow'
import { IconButton } from '#/ui/IconButton'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { colors, edge, touchSize } from '#/ui/theme'

type FavoriteLocationListProps = {
  savedData: FavoriteLocation[]
  isDropLocation: boolean
  isLoading: boolean
  /** The ids of the places that are being removed. */
  leaving: string[]
  onSelectFavLocation: (place: FavoriteLocation) => void
  removeLocation: (favoriteLocationID: string) => void
}

export const FavoriteLocationList = ({ savedData, isDropLocation, isLoading, ...rows }: FavoriteLocationListProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" style={{ flex: 1 }}>
    <View style={styles.title}>
      <Picture source={favoriteGreen} width={14} height={18} />
      <Text variant="heading" style={{ flex: 1 }}>
        {t(isDropLocation ? 'Saved_Drop_Locations' : 'saved_List')}
      </Text>
      {isLoading && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />}
    </View>
    {savedData.map((place) => (
      <SavedFavoriteLocation key={place.favoriteLocationID} locationData={place} {...rows} />
    ))}
  </ScrollView>
)

type SavedFavoriteLocationProps = { locationData: FavoriteLocation } & Pick<
  FavoriteLocationListProps,
  'leaving' | 'onSelectFavLocation' | 'removeLocation'
>

const SavedFavoriteLocation = ({
  locationData,
  leaving,
  onSelectFavLocation,
  removeLocation,
}: SavedFavoriteLocationProps) => (
  <PlaceRow
    name={locationData.name}
    address={locationData.address}
    onPress={() => onSelectFavLocation(locationData)}
    end={
      leaving.includes(locationData.favoriteLocationID) ? (
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} style={{ width: touchSize }} />
      ) : (
        <IconButton
          icon="more-vert"
          label={nameFrom(t('Delete'), locationData.name)}
          color={colors.SECONDARY}
          onPress={() => removeLocation(locationData.favoriteLocationID)}
        />
      )
    }
  />
)

const styles = StyleSheet.create({
  title: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: edge },
})
