import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useGoBack } from '#/core/navigation'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { PositionNotices } from '#/places/PositionNotices'
import { positionOf } from '#/places/points'
import { nameOfStop, RouteCard, StopRow } from '#/places/RouteCard'
import type { useDropPoints } from '#/places/useDropPoints'
import type { Region } from '#/platform/types'
import { FullButton } from '#/ui/FullButton'
import { IconButton } from '#/ui/IconButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'
import { MyLocation } from '#/ui/map/MyLocation'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { colors, edge } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type DropPointsMapProps = {
  drops: ReturnType<typeof useDropPoints>
  /** The pick-up point, and the part of the map to show first. */
  from: { pickupLoc: LocationEntry; region: Region }
  /** Opens the place search for this stop. */
  openSearch: (index: number) => void
  onConfirm: () => void
  /** More buttons for a stop, at the end of its row. */
  besideStop?: (index: number) => ReactNode
}

/** Sets the drop points of a route, each by the map, by the place search or by the phone's position. */
export function DropPointsMap({ drops, from, openSearch, onConfirm, besideStop }: DropPointsMapProps) {
  const goBack = useGoBack()
  const isLow = useIsLow()
  const { places, dropIndex, canAdd } = drops
  const isWaiting = dropIndex === places.length
  return (
    <View style={styles.screen}>
      <PinnedMap {...drops.pin} region={from.region} label={nameOfStop(dropIndex ?? 0)} raise={-72}>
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
          <StopRow label={t('Pickup_Location')} place={from.pickupLoc} isFirst />
          {places.map(({ location }, index) => (
            <StopRow
              key={nameOfStop(index)}
              label={nameOfStop(index)}
              place={location}
              isLast={index === places.length - 1 && !isWaiting}
              isActive={index === dropIndex}
              onPress={() => openSearch(index)}
            >
              {besideStop?.(index)}
              {canAdd && <AddStop disabled={drops.isBusy} onPress={drops.onAddLocation} />}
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
        {!isLow && <MapType />}
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        <Row style={{ alignSelf: 'flex-end' }}>
          {isLow && <MapType containerStyles={{ marginTop: 0 }} />}
          <MyLocation onPress={drops.backToUserLoc} />
        </Row>
        <FullButton
          text={t(places.length === 0 ? 'Drop_Location' : 'Confirm_Drop_Location')}
          loading={drops.isBusy}
          onPress={onConfirm}
        />
      </View>
      <PositionNotices {...drops.position} />
    </View>
  )
}

const AddStop = (button: { disabled?: boolean; onPress: () => void }) => (
  <IconButton icon="add" label={nameOf('addStop')} color={colors.PRIMARY_GREEN} {...button} />
)

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: edge, start: edge, end: edge, gap: 12 },
})
