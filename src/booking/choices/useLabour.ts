import { useEffect } from 'react'
import { getHelpers } from '#/booking/loaders'
import { getState, useStore } from '#/core/store'

/** The price list of the workers. Where its answer was lost at the start, it is asked for again. */
export function useLabour() {
  useEffect(() => {
    if (!getState().labour) void getHelpers()
  }, [])
  return useStore((state) => state.labour)
}
