import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { placesApi } from '#/places/api'
import type { FoundPlace } from '#/places/geocoder'

/** Saves a chosen point under a name. The place search then offers it. */
export function useSaveFavorite(type: 'pickup' | 'delivery') {
  const [isSaving, run] = useBusy()

  const save = ({ city, location: { address, lat, long } }: FoundPlace, name: string) =>
    run(async () => {
      const userID = signedInUser()
      if (!userID) return
      const place = { userID, cityName: city, name, address, lat, long, type }
      const reply = await placesApi.addFavoriteLocation(place)
      if (reply.success) DropDownHolder.alert('success', t('location_marked_as_favorite_sucessfully'))
      else showError(reply.error)
    }, showServerIssue)

  return [isSaving, save] as const
}
