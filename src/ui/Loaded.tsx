import type { ReactNode } from 'react'
import type { Loading } from '#/core/screen'
import { Failed, Waiting } from '#/ui/PageState'

type LoadedProps<Data> = {
  from: Loading<Data>
  /** In place of the offer to try again. */
  failed?: ReactNode
  children: (data: Data) => ReactNode
}

/** Draws what `useLoad` has got, or in its place that it is on its way, or that it did not come. */
export function Loaded<Data>({ from: { data, isLoading, reload }, failed, children }: LoadedProps<Data>) {
  if (data !== undefined) return children(data)
  if (isLoading) return <Waiting />
  return failed || <Failed onRetry={() => void reload()} />
}
