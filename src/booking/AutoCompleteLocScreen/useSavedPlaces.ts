import { useEffect, useEffectEvent } from 'react'
import { bookingApi, type FavoriteLocation } from '#/booking/api'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { storage } from '#/platform/storage'
import { DropDownHolder, showError } from '#/ui/DropDownHolder'

/** The places that the customer keeps under a name. */
export function useSavedPlaces(type: 'pickup' | 'delivery') {
  const [state, set, now] = useScreenState({
    favoriteLocations: [] as FavoriteLocation[],
    isLoadingFavoriteLocation: false,
    /** Those whose removal is under way. */
    leaving: [] as string[],
  })

  const getFavoriteLocations = useEffectEvent(async () => {
    const userID = await storage.get('userID')
    if (!userID) return
    set({ isLoadingFavoriteLocation: true })
    const reply = await bookingApi.getFavoriteLocation({ userID, type }).catch(() => undefined)
    set({ favoriteLocations: reply?.success || [], isLoadingFavoriteLocation: false })
  })
  useEffect(() => void getFavoriteLocations(), [])

  /** A place that could not be removed stays. */
  const deleteFavoriteLocation = async (favoriteLocationID: string) => {
    const userID = await storage.get('userID')
    if (!userID) return
    set({ leaving: [...now().leaving, favoriteLocationID] })
    const reply = await bookingApi.deleteFavoriteLocation({ userID, favoriteLocationID }).catch(() => undefined)
    const others = now().favoriteLocations.filter((place) => place.favoriteLocationID !== favoriteLocationID)
    if (reply?.success) {
      set({ favoriteLocations: others })
      DropDownHolder.alert('success', t('location_removed_from_favorite_sucessfully'))
    } else if (reply) showError(reply.error ?? '')
    set({ leaving: now().leaving.filter((id) => id !== favoriteLocationID) })
  }

  return { ...state, deleteFavoriteLocation }
}
