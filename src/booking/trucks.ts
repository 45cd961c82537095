import type { TruckSize, TruckType } from '#/core/records'

/** The catalogue's entry of a truck that is known by its English names; one that is no longer offered has none. */
export const truckTypeOf = (
  trucks: TruckSize[] | null,
  truck: { truckSize: string; truckType: string } | null | undefined,
): TruckType | undefined =>
  trucks?.find(({ name }) => name === truck?.truckSize)?.truckDetails.find(({ name }) => name === truck?.truckType)
