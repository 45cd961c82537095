export const isOnline = async () => navigator.onLine

export function onOnline(handler: () => void): () => void {
  addEventListener('online', handler)
  return () => removeEventListener('online', handler)
}
