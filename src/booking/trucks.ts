import type { TruckSize, TruckType } from '#/core/records'

/** Finds a truck in the catalogue by its English names. Undefined if the truck is no longer offered. */
export const truckTypeOf = (
  trucks: TruckSize[] | null,
  truck: { truckSize: string; truckType: string } | null | undefined,
): TruckType | undefined =>
  trucks?.find(({ name }) => name === truck?.truckSize)?.truckDetails.find(({ name }) => name === truck?.truckType)
