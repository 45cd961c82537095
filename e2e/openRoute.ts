import type { Page } from '@playwright/test'
import type { Routes } from '#/core/navigation'

type Fiber = {
  child?: Fiber
  sibling?: Fiber
  stateNode?: { current?: Fiber }
  memoizedProps?: { ref?: { navigate?: unknown; isReady?: () => boolean } }
}

/** Opens a screen to which no control leads, through the navigation container that the app has drawn. */
export const openRoute = <Name extends keyof Routes & string>(page: Page, name: Name, params?: Routes[Name]) =>
  page.evaluate(
    ([name, params]) => {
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
    [name, params] as const,
  )
