import type { RoutedDraft } from '#/booking/draft'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'

/** How far the small truck goes, in kilometres, unless it drives for a package. */
export const farthest = 75

export const isTooFar = (draft: Pick<RoutedDraft, 'selectedTruckSize'>, distance: number, limit = Infinity) =>
  draft.selectedTruckSize.label === 'pickUp' && distance > limit

/** The texts name the usual limit; a package has its own. */
const naming = (limit: number, text: string) => text.replace(String(farthest), String(limit))

export const tooFarText = (limit = farthest) => naming(limit, t('Your_ride_is_more_than_75_KMS'))

export const warnOfDistance = (limit = farthest) =>
  DropDownHolder.alert(
    'warn',
    tooFarText(limit),
    naming(limit, t('Please_change_your_drop_location_and_make_sure_it_is_with_in_75_KMS')),
  )
