import type { RoutedDraft } from '#/booking/draft'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'

/** How far the small truck drives, in kilometres. A package can have its own limit. */
export const farthest = 75

export const isTooFar = (draft: Pick<RoutedDraft, 'selectedTruckSize'>, distance: number, limit = Infinity) =>
  draft.selectedTruckSize.label === 'pickUp' && distance > limit

/** The texts contain the usual limit. Puts the limit of a package in its place. */
const naming = (limit: number, text: string) => text.replace(String(farthest), String(limit))

export const tooFarText = (limit = farthest) => naming(limit, t('Your_ride_is_more_than_75_KMS'))

export const warnOfDistance = (limit = farthest) =>
  DropDownHolder.alert(
    'warn',
    tooFarText(limit),
    naming(limit, t('Please_change_your_drop_location_and_make_sure_it_is_with_in_75_KMS')),
  )
