import { useOnFocus } from '#/core/navigation'
import { useRunning } from '#/core/screen'
import { signedInUser } from '#/core/session'

/** Each visit loads a list of the store that holds nothing. A guest has an empty one. */
export function useStoredList(
  list: unknown[] | null,
  { load, empty }: { load: () => Promise<void>; empty: () => void },
) {
  const [isLoading, track] = useRunning()
  const onRefresh = () => track(load())
  useOnFocus(() => {
    if (!signedInUser()) empty()
    else if (!list?.length) void onRefresh()
  })
  return { isLoading, onRefresh: signedInUser() ? onRefresh : undefined }
}
