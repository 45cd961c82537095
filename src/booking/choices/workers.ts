import { showError } from '#/core/DropDownHolder'
import { type Labour, type LabourOption, same } from '#/core/records'
import { type TextKey, t } from '#/core/translations'
import type { CityRegions } from '#/places/geocoder'

/** The workers who load and unload: which offers there are for a truck, how they are named, and what they cost. */

const numbers = ['One', 'Two', 'Three', 'Four', 'Five', 'Six', 'Seven', 'Eight', 'Nine', 'Ten'] as const

/** The title of an offer: "Two workers". */
export const noOfLabours = (workers: number): TextKey | '' =>
  numbers[workers - 1] ? (`${numbers[workers - 1]}_worker${workers === 1 ? '' : 's'}` as TextKey) : ''

/** The lines below the title of an offer. */
export const workerLines = (workers: number): TextKey[] =>
  noOfLabours(workers) === ''
    ? []
    : [
        `${noOfLabours(workers)}_for_loading_and_unloading` as TextKey,
        workers === 1 ? 'Might_be_the_driver_himself' : 'One_of_them_might_be_the_driver_himself',
      ]

/**
 * The offers for a truck, given by its ids, or by its names in a past order. The same number of workers can have one
 * price inside a city and another between cities: both prices are then in one offer.
 */
export function helpersForTruck(
  labour: Labour | null | undefined,
  size: { id: string | number } | string,
  type: { id: string | number } | string,
): LabourOption[] {
  const fits = (option: LabourOption) =>
    typeof size === 'string' || typeof type === 'string'
      ? option.truckSize === size && option.truckType === type
      : same(option.truckSizeID, size.id) && same(option.truckTypeID, type.id)
  const offers: LabourOption[] = []
  for (const option of labour?.newData ?? []) {
    if (option.status !== 'active' || !fits(option)) continue
    const index = offers.findIndex((one) => one.numberOfWorkers === option.numberOfWorkers && one.city !== option.city)
    const offer = offers[index]
    if (offer) offers[index] = { ...offer, isBoth: true, bothData: [offer, option] }
    else offers.push(option)
  }
  return offers
}

/** The chosen workers, with their price for one kind of route. */
export type Helper = { laborID: string; price: number }

/** Whether a route stays inside one city. Undefined if only one of two drop points lies in the city of the pick-up. */
export function cityKind([pickup, ...drops]: CityRegions[]): LabourOption['city'] | undefined {
  const isShared = drops.map((drop) => drop.regions.some((name) => pickup?.regions.includes(name)))
  if (isShared.every(Boolean)) return 'same'
  return isShared.some(Boolean) ? undefined : 'different'
}

/** The price of the chosen workers for this kind of route, or undefined if they do not work there. */
export function helperForKind(option: LabourOption, kind: LabourOption['city']): Helper | undefined {
  const found = (option.isBoth ? option.bothData : [option])?.find((one) => one.city === kind)
  return found && { laborID: found.laborID, price: found.price }
}

/** The chosen workers with their price on a route through these cities. Tells the customer if they do not go there. */
export function helperForRoute(option: LabourOption, cities: CityRegions[]): Helper | undefined {
  const kind = cityKind(cities)
  const helper = kind && helperForKind(option, kind)
  if (!kind) showError(t('Selected_workers_are_not_available'))
  else if (!helper) showError(t(`Selected_workers_are_not_available_for_${kind}_cities`))
  return helper
}
