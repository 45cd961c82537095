import { useEffect, useEffectEvent, useRef } from 'react'
import { same } from '#/core/records'
import { useStore } from '#/core/store'

/** Loads the order again when a driver starts for it. Ignores a start from before the page opened. */
export function useDriverStart(orderID: string, reload: () => Promise<void>) {
  const started = useStore((state) => state.driverTripAccepted)
  const known = useRef(started)
  const onStart = useEffectEvent(() => void reload())
  useEffect(() => {
    if (started === known.current) return
    known.current = started
    if (same(started, orderID)) onStart()
  }, [started, orderID])
}
