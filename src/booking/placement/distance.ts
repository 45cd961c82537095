import type { RoutedDraft } from '#/booking/draft'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'

/** How far the small truck goes, in kilometres, unless it drives for a package. */
export const farthest = 75

export const isTooFar = (draft: Pick<RoutedDraft, 'selectedTruckSize'>, distance: number, limit = Infinity) =>
  draft.selectedTruckSize.label === 'pickUp' && distance > limit

export const warnOfDistance = () =>
  DropDownHolder.alert(
    'warn',
    t('Your_ride_is_more_than_75_KMS'),
    t('Please_change_your_drop_location_and_make_sure_it_is_with_in_75_KMS'),
  )
