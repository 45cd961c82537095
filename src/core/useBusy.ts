import { useCallback, useRef, useState } from 'react'

/**
 * One task at a time: while one runs, the control that starts it is busy and further presses are ignored.
 * A lost connection ends the task; `onLost` says so where the customer has to know.
 *
 *   const [isClicked, run] = useBusy()
 *   const sendDetails = () => run(async () => { … })
 */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)
  const run = useCallback(async (task: () => Promise<void>, onLost?: () => void) => {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    try {
      await task()
    } catch (error) {
      console.info('no answer:', error instanceof Error ? error.message : error)
      onLost?.()
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }, [])
  return [isBusy, run] as const
}
