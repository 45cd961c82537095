import { useState } from 'react'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { placesApi } from '#/places/api'
import type { FoundPlace } from '#/places/geocoder'

/** Keeps a chosen point under a name, for the place search. */
export function useSaveFavorite(type: 'pickup' | 'delivery') {
  const [isSaving, setIsSaving] = useState(false)

  const save = async ({ city, location: { address, lat, long } }: FoundPlace, name: string) => {
    const userID = signedInUser()
    if (!userID) return
    setIsSaving(true)
    const reply = await ifAnswered(
      placesApi.addFavoriteLocation({ userID, cityName: city, name, address, lat, long, type }),
    )
    setIsSaving(false)
    if (reply?.success) DropDownHolder.alert('success', t('location_marked_as_favorite_sucessfully'))
    else if (reply) showError(reply.error)
    else showServerIssue()
  }

  return [isSaving, save] as const
}
