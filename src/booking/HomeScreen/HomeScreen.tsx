import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PartialOrderSheet } from '#/booking/choices/PartialOrderSheet'
import { usePartialOrder } from '#/booking/choices/usePartialOrder'
import { ActiveOrderStrip } from '#/booking/HomeScreen/ActiveOrderStrip'
import { BookingForm } from '#/booking/HomeScreen/BookingForm'
import { useHomeVisit } from '#/booking/HomeScreen/useHomeVisit'
import { useGoBack, useOpenRoute } from '#/core/navigation'
import { person } from '#/core/session'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { AppRating } from '#/home/AppRating'
import { BlockedPanel } from '#/home/BlockedPanel'
import { DownloadUpdate } from '#/home/DownloadUpdate'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { TopMenuSheet } from '#/home/TopMenuSheet'
import { UpdateNotice } from '#/home/UpdateNotice'
import { PickupBox } from '#/places/PickupBox'
import { PositionNotices } from '#/places/PositionNotices'
import { usePickupPoint } from '#/places/usePickupPoint'
import { useSaveFavorite } from '#/places/useSaveFavorite'
import { Card } from '#/ui/Card'
import { IconButton } from '#/ui/IconButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { nameOf } from '#/ui/names'
import { SaveFavoriteLocationBtn } from '#/ui/SaveFavoriteLocationBtn'
import { SaveFavoriteLocationModel } from '#/ui/SaveFavoriteLocationModel'
import { colors, edge } from '#/ui/theme'

/** The booking form: where, what, when and with whom, over the map of the pick-up point. */
export default function HomeScreen() {
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const isFocused = useIsFocused()
  const profile = useProfile()
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  const [isNaming, setIsNaming] = useState(false)

  const point = usePickupPoint()
  const partialOrder = usePartialOrder()
  const exitPrompt = useExitPrompt({ onBack: profile.registeredAs === 'partner' })
  const [isSaving, savePlace] = useSaveFavorite('pickup')
  const openSearch = () => openRoute('AutoCompleteLocScreen', { onGoBack: point.getSelectedLocation })
  const { activeOrdersCount, supportCenters, onPlaced } = useHomeVisit({ point, partialOrder })

  if (isAppUpdate) return <UpdateNotice />
  if (!point.firstRegion) return <View style={styles.blank} />

  const pickup = point.pickup?.location
  const isCompany = person.registeredAs === 'company'
  const isBlocked = !!profile.userID && profile.status !== 'active'
  return (
    <View style={styles.screen}>
      <PinnedMap
        ref={point.map}
        region={point.firstRegion}
        label={t('Pick_up')}
        raise={30}
        onDrag={point.onDrag}
        onRest={point.onRest}
      />
      <MainBackButtonHeader
        title={t('Book_Now')}
        isHome={!isCompany}
        isCurve
        isCurveBottom
        onPress={isCompany ? goBack : () => setIsMenuOpen(true)}
      />
      <View pointerEvents="box-none" style={styles.top}>
        <PickupBox pickup={pickup} onPress={openSearch}>
          <SaveFavoriteLocationBtn isLoading={isSaving} onSavePress={() => setIsNaming(true)} />
        </PickupBox>
        <MapType />
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        {isBlocked ? (
          <Card>
            <BlockedPanel supportCenters={supportCenters} />
          </Card>
        ) : (
          <>
            <View pointerEvents="box-none" style={styles.overForm}>
              {activeOrdersCount > 0 && <ActiveOrderStrip />}
              <IconButton
                raised
                icon="my-location"
                label={nameOf('myLocation')}
                color={colors.PRIMARY_GREEN}
                onPress={point.backToUserLoc}
              />
            </View>
            <BookingForm point={point} openSearch={openSearch} onPlaced={onPlaced} />
          </>
        )}
      </View>

      <PartialOrderSheet {...partialOrder} />
      <AppRating />
      <TopMenuSheet open={isMenuOpen} onClose={() => setIsMenuOpen(false)} />
      <DownloadUpdate isFocused={isFocused} />
      <PositionNotices {...point.position} onSettings={point.onSettings} />
      <ExitPrompt {...exitPrompt} hasCross />
      <SaveFavoriteLocationModel
        isVisible={isNaming}
        onClose={() => setIsNaming(false)}
        headerTitle={t('add_name_to_favorite_location')}
        labelName={t('enter_name')}
        onSave={(name) => pickup && void savePlace(pickup, name)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  blank: { flex: 1, backgroundColor: colors.WHITE_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: 10, start: edge, end: edge, gap: 8 },
  // Side by side: a low screen has no room for both above one another and the pin.
  overForm: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
})
