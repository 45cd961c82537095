import { useState } from 'react'
import { BookingMap } from '#/booking/BookingMap'
import { PartialOrderSheet } from '#/booking/choices/PartialOrderSheet'
import { usePartialOrder } from '#/booking/choices/usePartialOrder'
import type { BookingDraft } from '#/booking/draft'
import { ActiveOrderStrip } from '#/booking/HomeScreen/ActiveOrderStrip'
import { BookingForm } from '#/booking/HomeScreen/BookingForm'
import { useHomeVisit } from '#/booking/HomeScreen/useHomeVisit'
import { useGoBack, useOpenRoute } from '#/core/navigation'
import { person } from '#/core/session'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { AppRating } from '#/home/AppRating'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { TopMenuSheet } from '#/home/TopMenuSheet'
import { UpdateNotice } from '#/home/UpdateNotice'
import { usePickupPoint } from '#/places/usePickupPoint'
import { useSaveFavorite } from '#/places/useSaveFavorite'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { SaveFavoriteLocationBtn } from '#/ui/SaveFavoriteLocationBtn'
import { SaveFavoriteLocationModel } from '#/ui/SaveFavoriteLocationModel'

/** Books a truck: the booking form over the map of the pick-up point. */
export default function HomeScreen() {
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const profile = useProfile()
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  const [isNaming, setIsNaming] = useState(false)

  const point = usePickupPoint()
  const partialOrder = usePartialOrder()
  const exitPrompt = useExitPrompt({ onBack: profile.registeredAs === 'partner' })
  const [isSaving, savePlace] = useSaveFavorite('pickup')
  const openSearch = () => openRoute('AutoCompleteLocScreen', { onGoBack: point.getSelectedLocation })
  const openDrops = (orderDetails: BookingDraft) => openRoute('DropLocScreen', { orderDetails })
  const { activeOrdersCount } = useHomeVisit({ point, partialOrder })

  if (isAppUpdate) return <UpdateNotice />

  const isCompany = person.registeredAs === 'company'
  return (
    <>
      <BookingMap
        point={point}
        header={
          <MainBackButtonHeader
            title={t('Book_Now')}
            isHome={!isCompany}
            isCurve
            isCurveBottom
            onPress={isCompany ? goBack : () => setIsMenuOpen(true)}
          />
        }
        openSearch={openSearch}
        besidePickup={<SaveFavoriteLocationBtn isLoading={isSaving} onSavePress={() => setIsNaming(true)} />}
        hasTypes
        overForm={activeOrdersCount > 0 && <ActiveOrderStrip />}
      >
        <BookingForm point={point} openSearch={openSearch} onPlaced={partialOrder.closePartialOrder} />
      </BookingMap>

      <PartialOrderSheet {...partialOrder} openDrops={openDrops} />
      <AppRating />
      <TopMenuSheet open={isMenuOpen} onClose={() => setIsMenuOpen(false)} />
      <ExitPrompt {...exitPrompt} hasCross />
      <SaveFavoriteLocationModel
        isVisible={isNaming}
        onClose={() => setIsNaming(false)}
        headerTitle={t('add_name_to_favorite_location')}
        labelName={t('enter_name')}
        onSave={(name) => point.pickup && void savePlace(point.pickup, name)}
      />
    </>
  )
}
