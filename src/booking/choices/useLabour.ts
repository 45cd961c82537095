import { useEffect } from 'react'
import { getHelpers } from '#/booking/loaders'
import { getState, useStore } from '#/core/store'

/** The price list of the workers. It is loaded here if that failed when the app started. */
export function useLabour() {
  useEffect(() => {
    if (!getState().labour) void getHelpers()
  }, [])
  return useStore((state) => state.labour)
}
