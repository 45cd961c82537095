import type { Page } from '@playwright/test'
import type { Routes } from '#/core/navigation'

type Fiber = {
  child?: Fiber
  sibling?: Fiber
  stateNode?: { current?: Fiber }
  memoizedProps?: { ref?: { navigate?: unknown; isReady?: () => boolean } }
}

/**
 * Opens a screen to which no control leads, through the navigation container that the app has drawn. Whom the screen
 * would tell something does not hear it: a function among the parameters does nothing.
 */
export const openRoute = <Name extends keyof Routes & string>(page: Page, name: Name, given?: Routes[Name]) => {
  const entries = Object.entries(given ?? {})
  const values = given && Object.fromEntries(entries.filter(([, value]) => typeof value !== 'function'))
  const listeners = entries.filter(([, value]) => typeof value === 'function').map(([key]) => key)
  return page.evaluate(
    ([name, values, listeners]) => {
      const params = values && { ...values, ...Object.fromEntries(listeners.map((key) => [key, () => {}])) }
      const root = document.getElementById('root') as unknown as Record<string, Fiber>
      const container = Object.keys(root).find((key) => key.startsWith('__reactContainer'))
      // Of the two trees that React keeps, this is the drawn one.
      const waiting = [container && root[container]?.stateNode?.current]
      while (waiting.length > 0) {
        const fiber = waiting.pop()
        if (!fiber) continue
        const ref = fiber.memoizedProps?.ref
        if (ref?.isReady?.()) return (ref.navigate as (name: string, params: unknown) => void)(name, params)
        waiting.push(fiber.sibling, fiber.child)
      }
      throw new Error('The app has drawn no navigation.')
    },
    [name, values, listeners] as const,
  )
}
