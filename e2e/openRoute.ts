import type { Page } from '@playwright/test'
import type { Routes } from '#/core/navigation'

/**
 * Opens a screen directly, through the navigation that the app offers to tests in the browser. Functions cannot be
 * passed to the page, so those among the parameters are replaced by empty ones.
 */
export const openRoute = <Name extends keyof Routes & string>(page: Page, name: Name, given?: Routes[Name]) => {
  const entries = Object.entries(given ?? {})
  const values = given && Object.fromEntries(entries.filter(([, value]) => typeof value !== 'function'))
  const listeners = entries.filter(([, value]) => typeof value === 'function').map(([key]) => key)
  return page.evaluate(
    ([name, values, listeners]) => {
      const params = values && { ...values, ...Object.fromEntries(listeners.map((key) => [key, () => {}])) }
      const { tovrak } = globalThis as unknown as { tovrak: { navigate: (name: string, params?: object) => void } }
      tovrak.navigate(name, params)
    },
    [name, values, listeners] as const,
  )
}
