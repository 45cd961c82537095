import { createContext, useCallback, useContext, useLayoutEffect, useRef, useState } from 'react'
import { NoAnswer } from '#/core/client'
import { showServerIssue } from '#/core/DropDownHolder'

/** Tells the content of a sheet whether the sheet is open: false as soon as it begins to close. */
export const SheetIsOpen = createContext(true)

/**
 * Runs one task at a time: while it runs, `isClicked` is true and further calls of `run` do nothing.
 * If no answer comes, the customer sees a message, unless he has left the screen. `onLost` replaces this message, and
 * runs also after he has left.
 *
 *   const [isClicked, run] = useBusy()
 *   const sendDetails = () => run(async () => { … })
 *
 * Leaving the screen or closing its sheet gives the task up. A task that must then have no effect checks it after each
 * answer: `run(async (isWanted) => { … if (!isWanted()) return … })`.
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
