import type { ReactNode } from 'react'
import type { Loading } from '#/core/screen'
import { Failed, Waiting } from '#/ui/PageState'

type LoadedProps<Data> = {
  from: Loading<Data>
  /** Replaces the message with a button to try again. */
  failed?: ReactNode
  children: (data: Data) => ReactNode
}

/** Draws the data of `useLoad`. Until there is any, shows that it is loading or could not be loaded. */
export function Loaded<Data>({ from: { data, isLoading, reload }, failed, children }: LoadedProps<Data>) {
  if (data !== undefined) return children(data)
  if (isLoading) return <Waiting />
  return failed || <Failed onRetry={() => void reload()} />
}
