import { createContext, useCallback, useContext, useLayoutEffect, useRef, useState } from 'react'
import { NoAnswer } from '#/core/client'
import { showServerIssue } from '#/core/DropDownHolder'

/** Whether a sheet is open, for what it holds: false from the moment that it begins to close. */
export const SheetIsOpen = createContext(true)

/**
 * One task at a time: while one runs, the control that starts it is busy and further presses are ignored.
 * A lost connection ends the task, and whoever still waits for it is told. Where more has to happen, `onLost` does it in
 * place of that, also for those who have left.
 *
 *   const [isClicked, run] = useBusy()
 *   const sendDetails = () => run(async () => { … })
 *
 * Whoever leaves the screen or closes the sheet gives up what runs. A task that must then come to nothing asks after
 * each answer: `run(async (isWanted) => { … })`.
 */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false)
  const running = useRef<object>(null)
  const isOpen = useContext(SheetIsOpen)

  const giveUp = useCallback(() => {
    running.current = null
    setIsBusy(false)
  }, [])
  useLayoutEffect(() => (isOpen ? giveUp : undefined), [isOpen, giveUp])

  const run = useCallback(
    async (task: (isWanted: () => boolean) => Promise<unknown>, onLost?: () => void | Promise<void>) => {
      if (running.current) return
      const mine = {}
      running.current = mine
      const isWanted = () => running.current === mine
      setIsBusy(true)
      try {
        await task(isWanted)
      } catch (failure) {
        if (!(failure instanceof NoAnswer)) throw failure
        if (onLost) await onLost()
        else if (isWanted()) showServerIssue()
      } finally {
        if (isWanted()) giveUp()
      }
    },
    [giveUp],
  )
  return [isBusy, run, giveUp] as const
}
