import { useRef, useState } from 'react'
import { type Routes, useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { DropPointsMap } from '#/places/DropPointsMap'
import { useDropPoints } from '#/places/useDropPoints'
import { useSaveFavorite } from '#/places/useSaveFavorite'
import { trackFirebase, trackStep } from '#/platform/analytics'
import { SaveFavoriteLocationBtn } from '#/ui/SaveFavoriteLocationBtn'
import { SaveFavoriteLocationModel } from '#/ui/SaveFavoriteLocationModel'

/** Each booking gets a form of its own, so that no drop point of an earlier one is left in it. */
export default function DropLocScreen() {
  const booking = useParams('DropLocScreen')
  return <DropPoints key={booking.orderDetails.orderID} {...booking} />
}

/** Chooses one or two drop points for an order. Each can be saved under a name. */
function DropPoints({ orderDetails, onPickupTime }: Routes['DropLocScreen']) {
  const openRoute = useOpenRoute()
  const pickupTime = useRef(orderDetails.pickupObj)
  const drops = useDropPoints(2)
  const { places } = drops
  const [isSaving, savePlace] = useSaveFavorite('delivery')
  /** The index of the drop point that is being saved. */
  const [favorite, setFavorite] = useState(0)
  const [isNaming, setIsNaming] = useState(false)

  const openSearch = (index: number) => {
    drops.activate(index)
    openRoute('AutoCompleteLocScreen', { onGoBack: drops.getSelectedLocation, isDropLocation: true })
  }

  const confirmDrops = () => {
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
        onPickupTime?.(pickup)
      },
    })
  }

  return (
    <>
      <DropPointsMap
        drops={drops}
        from={orderDetails}
        openSearch={openSearch}
        onConfirm={confirmDrops}
        besideStop={(index) => (
          <SaveFavoriteLocationBtn
            isLoading={isSaving && favorite === index}
            onSavePress={() => {
              setFavorite(index)
              setIsNaming(true)
            }}
          />
        )}
      />
      <SaveFavoriteLocationModel
        isVisible={isNaming}
        onClose={() => setIsNaming(false)}
        headerTitle={t('add_name_to_favorite_location')}
        labelName={t('enter_name')}
        onSave={(name) => {
          const place = places[favorite]
          if (place) void savePlace(place, name)
        }}
      />
    </>
  )
}
