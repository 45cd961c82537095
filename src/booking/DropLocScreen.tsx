import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PositionNotices } from '#/places/PositionNotices'
import { positionOf } from '#/places/points'
import { nameOfStop, RouteCard, StopRow } from '#/places/RouteCard'
import { useDropPoints } from '#/places/useDropPoints'
import { useSaveFavorite } from '#/places/useSaveFavorite'
import { trackFirebase, trackStep } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'
import { IconButton } from '#/ui/IconButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { nameOf } from '#/ui/names'
import { SaveFavoriteLocationBtn } from '#/ui/SaveFavoriteLocationBtn'
import { SaveFavoriteLocationModel } from '#/ui/SaveFavoriteLocationModel'
import { colors, edge } from '#/ui/theme'

/** Where the goods go: one stop or two, each set by the map, the search or the phone's position. */
export default function DropLocScreen() {
  const { orderDetails } = useParams('DropLocScreen')
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const pickupTime = useRef(orderDetails.pickupObj)
  const drops = useDropPoints(2)
  const { places, dropIndex, canAdd } = drops
  const [isSaving, savePlace] = useSaveFavorite('delivery')
  /** The stop that is being kept under a name. */
  const [favorite, setFavorite] = useState(0)
  const [isNaming, setIsNaming] = useState(false)

  const openSearch = (index: number) => {
    drops.activate(index)
    openRoute('AutoCompleteLocScreen', { onGoBack: drops.getSelectedLocation, isDropLocation: true })
  }

  const detailsValidation = () => {
    trackStep('DropLocation', places.length === 0)
    if (places.length === 0) {
      trackFirebase('SelectingDroplocation', { id: 'selecting drop location' })
      return openSearch(0)
    }
    const booking = drops.complete({ ...orderDetails, pickupObj: pickupTime.current })
    trackFirebase('Droplocation', { id: booking.dropLoc })
    openRoute('SubmitOrderScreen', {
      orderDetails: booking,
      onPickupTime: (pickup) => {
        pickupTime.current = pickup
      },
    })
  }

  const isWaiting = dropIndex === places.length
  return (
    <View style={styles.screen}>
      <PinnedMap
        ref={drops.map}
        region={orderDetails.region}
        label={nameOfStop(dropIndex ?? 0)}
        raise={-72}
        onDrag={drops.onDrag}
        onRest={drops.onRest}
      >
        {places.map(
          (place, index) =>
            index !== (dropIndex ?? 0) && (
              <PlaceMarker key={nameOfStop(index)} coordinate={positionOf(place.location)} label={nameOfStop(index)} />
            ),
        )}
      </PinnedMap>
      <MainBackButtonHeader title={t('Select_Drop_Locations')} isCurve isCurveBottom onPress={goBack} />
      <View pointerEvents="box-none" style={styles.top}>
        <RouteCard>
          <StopRow label={t('Pickup_Location')} place={orderDetails.pickupLoc} isFirst />
          {places.map(({ location }, index) => (
            <StopRow
              key={nameOfStop(index)}
              label={nameOfStop(index)}
              place={location}
              isLast={index === places.length - 1 && !isWaiting}
              isActive={index === dropIndex}
              onPress={() => openSearch(index)}
            >
              <SaveFavoriteLocationBtn
                isLoading={isSaving && favorite === index}
                onSavePress={() => {
                  setFavorite(index)
                  setIsNaming(true)
                }}
              />
              {canAdd && <AddStop onPress={drops.onAddLocation} />}
            </StopRow>
          ))}
          {places.length === 0 ? (
            <StopRow label={t('Delivery_location')} isLast isActive onPress={() => openSearch(0)}>
              <AddStop onPress={() => openSearch(0)} />
            </StopRow>
          ) : (
            isWaiting && (
              <StopRow
                label={`${t('Delivery_location')} ${places.length + 1}`}
                isLast
                isActive
                onPress={() => openSearch(places.length)}
              />
            )
          )}
        </RouteCard>
        <MapType />
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        <IconButton
          raised
          icon="my-location"
          label={nameOf('myLocation')}
          color={colors.PRIMARY_GREEN}
          onPress={drops.backToUserLoc}
          style={styles.recentre}
        />
        <FullButton
          text={t(places.length === 0 ? 'Drop_Location' : 'Confirm_Drop_Location')}
          loading={drops.isBusy}
          onPress={detailsValidation}
        />
      </View>

      <PositionNotices {...drops.position} />
      <SaveFavoriteLocationModel
        isVisible={isNaming}
        onClose={() => setIsNaming(false)}
        headerTitle={t('add_name_to_favorite_location')}
        labelName={t('enter_name')}
        onSave={(name) => {
          const place = places[favorite]
          if (place) void savePlace(place.location, name)
        }}
      />
    </View>
  )
}

const AddStop = ({ onPress }: { onPress: () => void }) => (
  <IconButton icon="add" label={nameOf('addStop')} color={colors.PRIMARY_GREEN} onPress={onPress} />
)

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: edge, start: edge, end: edge, gap: 12 },
  recentre: { alignSelf: 'flex-end' },
})
