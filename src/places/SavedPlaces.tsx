import { useState } from 'react'
import type { FavoriteLocation } from '#/places/api'
import { FavoriteLocationList } from '#/places/FavoriteLocationList'
import { RemoveFavoriteLocation } from '#/places/RemoveFavoriteLocation'
import { useSavedPlaces } from '#/places/useSavedPlaces'

type SavedPlacesProps = { isDropLocation: boolean; onChoose: (place: FavoriteLocation) => void }

/** The places that the customer has saved, to choose from and to remove. */
export function SavedPlaces({ isDropLocation, onChoose }: SavedPlacesProps) {
  const saved = useSavedPlaces(isDropLocation ? 'delivery' : 'pickup')
  const [toBeRemoved, setToBeRemoved] = useState<string>()
  const close = () => setToBeRemoved(undefined)
  return (
    <>
      <FavoriteLocationList
        savedData={saved.favoriteLocations}
        isDropLocation={isDropLocation}
        isLoading={saved.isLoading}
        leaving={saved.leaving}
        onSelectFavLocation={onChoose}
        removeLocation={setToBeRemoved}
      />
      <RemoveFavoriteLocation
        isVisible={!!toBeRemoved}
        isDropLocation={isDropLocation}
        onClose={close}
        onRemoveFavoritePress={() => {
          close()
          if (toBeRemoved) void saved.deleteFavoriteLocation(toBeRemoved)
        }}
      />
    </>
  )
}
