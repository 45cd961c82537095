import { type ReactElement, useSyncExternalStore } from 'react'
import { listeners } from '#/core/listeners'

/** Layers that the simulated phone draws over the app: dialogs, permission requests, notifications, system sheets. */

/** What Android's back key does to a layer. If it "passes", the layer or the app below gets the press. */
type BackKey = 'closes' | 'stays' | 'passes'

type Layer = { id: number; element: ReactElement; backKey: BackKey; close: () => void }

let layers: Layer[] = []
let lastID = 0
const changes = listeners()

function change(next: Layer[]) {
  layers = next
  changes.tell()
}

/** Shows an element until it calls `done`, and resolves to its answer. Undefined if the back key closes it. */
export function show<Answer>(
  draw: (done: (answer: Answer) => void) => ReactElement,
  backKey: BackKey = 'closes',
): Promise<Answer> {
  lastID += 1
  const id = lastID
  return new Promise((resolve) => {
    const done = (answer: Answer) => {
      change(layers.filter((layer) => layer.id !== id))
      resolve(answer)
    }
    change([...layers, { id, element: draw(done), backKey, close: () => done(undefined as Answer) }])
  })
}

/** Gives a press of the back key to the topmost layer. False if no layer uses it. */
export function takeBackKey(): boolean {
  const top = layers.findLast((layer) => layer.backKey !== 'passes')
  if (top?.backKey === 'closes') top.close()
  return top !== undefined
}

export const isCovered = () => layers.some((layer) => layer.backKey !== 'passes')

export const useLayers = () => useSyncExternalStore(changes.add, () => layers)
