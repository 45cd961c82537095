export const isOnline = async () => navigator.onLine

export const untilOnline = (): Promise<void> =>
  new Promise((resolve) => {
    if (navigator.onLine) resolve()
    else addEventListener('online', () => resolve(), { once: true })
  })

export function onOnline(handler: () => void): () => void {
  addEventListener('online', handler)
  return () => removeEventListener('online', handler)
}
