import { wholeSize, wholeType } from '#/booking/loaders'
import type { MonthlyTripPackage } from '#/core/records'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { packagesApi } from '#/trips/packages/api'

/** The customer's packages of trips. They are loaded again at each visit. */
export function usePackages() {
  const getPackages = async () => {
    const reply = await packagesApi.listOfMonthlyTrips({ userID: String(signedInUser()) })
    return reply.success ? { success: reply.success.map(withWholeTruck) } : reply
  }
  return useLoad(getPackages, { onReturn: true })
}

/** Whether a trip can be booked with the package: it has trips left, and its record names its truck. */
export const canBookTrip = ({ balance, selectedTruckSize, selectedTruckType }: MonthlyTripPackage) =>
  balance > 0 && !!selectedTruckSize && !!selectedTruckType

/** A package without its truck stays as it is: its card is shown, but nobody can book a trip with it. */
const withWholeTruck = ({ selectedTruckSize: size, selectedTruckType: type, ...bought }: MonthlyTripPackage) => ({
  ...bought,
  selectedTruckSize: size && wholeSize(size),
  selectedTruckType: type && wholeType(type),
})
