import { getHelpers } from '#/booking/loaders'
import { useOnReturn } from '#/core/screen'
import { getState, useStore } from '#/core/store'

/** The price list of the workers. It is loaded here if that has failed before. */
export function useLabour() {
  useOnReturn(() => {
    if (!getState().labour) void getHelpers()
  })
  return useStore((state) => state.labour)
}
