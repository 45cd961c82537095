import type { ReactNode } from 'react'
import type { Loading } from '#/core/screen'
import { Failed, Waiting } from '#/ui/PageState'
import { Recover } from '#/ui/Recover'

type LoadedProps<Data> = {
  from: Loading<Data>
  /** Replaces the message with a button to try again. */
  failed?: ReactNode
  children: (data: Data) => ReactNode
}

/** Draws the data of `useLoad`. Until there is any that can be drawn, shows that it is loading or that this has failed. */
export function Loaded<Data>({ from: { data, isLoading, reload }, failed, children }: LoadedProps<Data>) {
  const again = failed || <Failed onRetry={() => void reload()} />
  if (data === undefined) return isLoading ? <Waiting /> : again
  return (
    <Recover failed={again}>
      <Drawn data={data}>{children}</Drawn>
    </Recover>
  )
}

/** A component of its own, so that `Recover` also catches the errors of the function that draws the data. */
const Drawn = <Data,>({ data, children }: { data: Data; children: (data: Data) => ReactNode }) => children(data)
