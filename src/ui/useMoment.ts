import { useEffect, useState } from 'react'

/** A flag, and the function that sets it for some milliseconds. A second call starts the moment anew. */
export function useMoment() {
  const [moment, setMoment] = useState<{ ms: number }>()
  const [begin] = useState(() => (ms: number) => setMoment({ ms }))
  useEffect(() => {
    if (!moment) return
    const timer = setTimeout(() => setMoment(undefined), moment.ms)
    return () => clearTimeout(timer)
  }, [moment])
  return [!!moment, begin] as const
}
