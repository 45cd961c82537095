import { useCallback, useRef, useState } from 'react'
import { NoAnswer } from '#/core/client'

/**
 * One task at a time: while one runs, the control that starts it is busy and further presses are ignored.
 * A lost connection ends the task; `onLost` says so where the customer has to know, and belongs to the task.
 *
 *   const [isClicked, run] = useBusy()
 *   const sendDetails = () => run(async () => { … })
 */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)
  const run = useCallback(async (task: () => Promise<void>, onLost?: () => void | Promise<void>) => {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    try {
      await task()
    } catch (failure) {
      if (!(failure instanceof NoAnswer)) throw failure
      await onLost?.()
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }, [])
  return [isBusy, run] as const
}
