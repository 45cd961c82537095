import { useOnFocus } from '#/core/navigation'
import { useRunning } from '#/core/screen'
import { signedInUser } from '#/core/session'

/** Each visit reads a list of the store anew; what is known stays on screen meanwhile. A guest has an empty one. */
export function useStoredList(
  list: unknown[] | null,
  { load, empty }: { load: () => Promise<void>; empty: () => void },
) {
  const [isLoading, track] = useRunning()
  const onRefresh = () => track(load())
  useOnFocus(() => {
    if (!signedInUser()) empty()
    else void (list ? load() : onRefresh())
  })
  return { isLoading, onRefresh: signedInUser() ? onRefresh : undefined }
}
