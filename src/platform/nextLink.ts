import { storage } from '#/platform/storage'

/** Stands for no link in the phone's storage. */
const none = 'none'

/**
 * Stores the link for the next start. Call this before the app restarts itself: the phone would still return the link
 * that had started the app before, and the app would open it again.
 */
export const setNextLink = (link?: string | null): Promise<boolean> => storage.set('nextLink', link ?? none)

/** Reads this link and removes it. Null if there is none, undefined if the app has not restarted itself. */
export async function takeNextLink(): Promise<string | null | undefined> {
  const next = await storage.get('nextLink')
  if (next === null) return undefined
  await storage.remove(['nextLink'])
  return next === none ? null : next
}
