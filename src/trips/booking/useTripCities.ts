import { useCallback, useEffect, useRef } from 'react'
import { ifAnswered } from '#/core/client'
import { packagesApi } from '#/trips/packages/api'

const ask = async () => (await ifAnswered(packagesApi.listOfCitiesInMonthlyTrips()))?.success

/**
 * The cities where packages are offered, with their names in all languages. They are loaded when the form opens, and
 * again when needed if that failed.
 */
export function useTripCities() {
  const asked = useRef<ReturnType<typeof ask>>(undefined)
  const getCities = useCallback(async () => {
    asked.current ??= ask()
    const cities = await asked.current
    if (!cities) asked.current = undefined
    return cities
  }, [])
  useEffect(() => void getCities(), [getCities])
  return getCities
}
