import { useState } from 'react'
import { bookingApi } from '#/booking/api'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { storage } from '#/platform/storage'
import { DropDownHolder, showError } from '#/ui/DropDownHolder'

/** Keeps a chosen point under a name, for the place search. */
export function useSaveFavorite(type: 'pickup' | 'delivery') {
  const [isSaving, setIsSaving] = useState(false)

  const save = async ({ city, address, lat, long }: LocationEntry, name: string) => {
    const userID = await storage.get('userID')
    if (!userID) return
    setIsSaving(true)
    try {
      const reply = await bookingApi.addFavoriteLocation({ userID, cityName: city, name, address, lat, long, type })
      if (reply.success) DropDownHolder.alert('success', t('location_marked_as_favorite_sucessfully'))
      else showError(reply.error ?? '')
    } catch {
      // Nothing is lost: the point stays chosen and can be saved again.
    } finally {
      setIsSaving(false)
    }
  }

  return [isSaving, save] as const
}
