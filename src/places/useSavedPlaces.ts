import { useEffect, useEffectEvent } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { type FavoriteLocation, placesApi } from '#/places/api'

/** The places that the customer keeps under a name. */
export function useSavedPlaces(type: 'pickup' | 'delivery') {
  const [state, set, now] = useScreenState({
    favoriteLocations: [] as FavoriteLocation[],
    isLoadingFavoriteLocation: false,
    /** Those whose removal is under way. */
    leaving: [] as string[],
  })

  const getFavoriteLocations = useEffectEvent(async () => {
    const userID = signedInUser()
    if (!userID) return
    set({ isLoadingFavoriteLocation: true })
    const reply = await ifAnswered(placesApi.getFavoriteLocation({ userID, type }))
    set({ favoriteLocations: reply?.success || [], isLoadingFavoriteLocation: false })
  })
  useEffect(() => void getFavoriteLocations(), [])

  /** A place that could not be removed stays. */
  const deleteFavoriteLocation = async (favoriteLocationID: string) => {
    const userID = signedInUser()
    if (!userID) return
    set({ leaving: [...now().leaving, favoriteLocationID] })
    const reply = await ifAnswered(placesApi.deleteFavoriteLocation({ userID, favoriteLocationID }))
    const others = now().favoriteLocations.filter((place) => place.favoriteLocationID !== favoriteLocationID)
    if (reply?.success) {
      set({ favoriteLocations: others })
      DropDownHolder.alert('success', t('location_removed_from_favorite_sucessfully'))
    } else if (reply) showError(reply.error)
    else showServerIssue()
    set({ leaving: now().leaving.filter((id) => id !== favoriteLocationID) })
  }

  return { ...state, deleteFavoriteLocation }
}
