import { useState } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useLoad } from '#/core/screen'
import { customerID, signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { placesApi } from '#/places/api'

/** The places that the customer has saved under a name. */
export function useSavedPlaces(type: 'pickup' | 'delivery') {
  const getFavoriteLocations = () => {
    // Read at each request: a guest may sign in while another screen covers this one.
    const userID = signedInUser()
    return userID ? placesApi.getFavoriteLocation({ userID, type }) : undefined
  }
  const { data = [], isLoading, change } = useLoad(getFavoriteLocations, { onError: () => {} })
  /** The ids of the places that are being removed. */
  const [leaving, setLeaving] = useState<string[]>([])

  /** Takes a place off the list once the service has removed it. */
  const deleteFavoriteLocation = async (favoriteLocationID: string) => {
    setLeaving((ids) => [...ids, favoriteLocationID])
    const reply = await ifAnswered(placesApi.deleteFavoriteLocation({ userID: customerID(), favoriteLocationID }))
    if (reply?.success) {
      change((places) => places.filter((place) => place.favoriteLocationID !== favoriteLocationID))
      DropDownHolder.alert('success', t('location_removed_from_favorite_sucessfully'))
    } else if (reply) showError(reply.error)
    else showServerIssue()
    setLeaving((ids) => ids.filter((id) => id !== favoriteLocationID))
  }

  return { favoriteLocations: data, isLoading, leaving, deleteFavoriteLocation }
}
