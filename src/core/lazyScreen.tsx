import { type ComponentType, lazy as lazyOfReact, useState } from 'react'

type Load = () => Promise<{ default: ComponentType }>

const waiting: Load[] = []

/**
 * Like React's `lazy`, for the screens of the route table. React shows its fallback for at least 300 ms,
 * so a screen that is already loaded is drawn without it.
 */
export function lazy(load: Load): ComponentType {
  let loaded: ComponentType | undefined
  const loadOnce = async () => {
    const file = await load()
    loaded = file.default
    return file
  }
  const Waiting = lazyOfReact(loadOnce)
  waiting.push(loadOnce)
  // biome-ignore lint/correctness/noComponentHookFactories: the route table calls this once for each screen
  return function LazyScreen() {
    const [Screen] = useState(() => loaded ?? Waiting)
    return <Screen />
  }
}

/** Loads all other screens one by one, while the customer looks at the first. */
export async function loadScreens() {
  // The development server bundles each screen on request, which takes long.
  if (__DEV__) return
  for (const load of waiting.splice(0)) {
    await new Promise((resolve) => setTimeout(resolve, 50))
    await load().catch(() => {})
  }
}
