import { useEffect, useEffectEvent, useRef } from 'react'
import { same } from '#/core/records'
import { useStore } from '#/core/store'

/** A driver has set out for this order: his card appears. What was known before the page opened is old news. */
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
