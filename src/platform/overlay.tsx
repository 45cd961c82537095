import { type ReactElement, useSyncExternalStore } from 'react'

/** What the phone itself draws over the app: dialogs, questions for a permission, messages, system sheets. */

type Layer = { id: number; element: ReactElement }

let layers: Layer[] = []
let lastID = 0
const listeners = new Set<() => void>()

function change(next: Layer[]) {
  layers = next
  for (const listener of listeners) listener()
}

/** Shows an element until it calls `done`, whose value is the answer. */
export function show<Answer>(draw: (done: (answer: Answer) => void) => ReactElement): Promise<Answer> {
  lastID += 1
  const id = lastID
  return new Promise((resolve) => {
    const element = draw((answer) => {
      change(layers.filter((layer) => layer.id !== id))
      resolve(answer)
    })
    change([...layers, { id, element }])
  })
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export const useLayers = () => useSyncExternalStore(subscribe, () => layers)
