import { useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { type Known, type Section, withPage } from '#/core/days'
import { useLatest } from '#/core/screen'

/** So many records come with each page of an order list. */
const pageSize = 10

type PagesOptions<Record> = Known<Record> & {
  /** The list as it is by now; live events may have changed it. */
  held: () => Section<Record>[] | null | undefined
  ask: (page: number) => Promise<ApiReply<Record[]>> | undefined
  /** Only the service knows how long its pages are: they are counted, and an empty one is the end. */
  isCounted?: boolean
  /** Takes the list with the new page in it, or the first page, which replaces it. */
  take: (sections: Section<Record>[], isFirst: boolean) => void
  onError?: (error: string | undefined) => void
}

/**
 * A list that grows as the customer scrolls. The list itself is held elsewhere, mostly in the store; here is what it
 * takes to ask for the next page once, and to drop what was asked for before a refresh or another filter.
 *
 *   const pages = usePages<Order>({
 *     held: () => now().orders,
 *     ask: (page) => ordersApi.list({ userID, page }),
 *     take: (orders) => set({ orders }),
 *     dateOf: ({ date }) => date,
 *     idOf: ({ orderID }) => orderID,
 *   })
 *   useOnFocus(() => void pages.onRefresh())
 *   <DayList {...pages} sections={orders} … />
 */
export function usePages<Record extends object>({
  held,
  ask,
  isCounted = false,
  take,
  onError = showError,
  ...known
}: PagesOptions<Record>) {
  const latest = useLatest()
  const [running, setRunning] = useState<'first' | 'next'>()
  const isRunning = useRef(false)
  /** The list as long as it was when its last page came empty. */
  const end = useRef<number>(undefined)
  const lastPage = useRef(0)
  const count = () => held()?.reduce((sum, { data }) => sum + data.length, 0) ?? 0

  const load = async (page: number) => {
    const isLatest = latest()
    const question = ask(page)
    isRunning.current = question !== undefined
    setRunning(question && (page === 1 ? 'first' : 'next'))
    const reply = question && (await ifAnswered(question))
    if (!isLatest()) return
    isRunning.current = false
    setRunning(undefined)
    if (!reply?.success) return reply && onError(reply.error)
    const before = count()
    take(withPage((page > 1 && held()) || [], reply.success, known), page === 1)
    lastPage.current = page
    const isLast = reply.success.length < (isCounted ? 1 : pageSize)
    end.current = isLast ? count() : undefined
    // Newer records have moved known ones to this page: what follows them stands on the next.
    if (!isLast && page > 1 && count() === before) await load(page + 1)
  }

  return {
    isLoading: running === 'first',
    isGrowing: running === 'next',
    /** From the first page on: what was on its way before counts no longer. */
    onRefresh: () => load(1),
    onEnd: () => {
      if (isRunning.current || end.current === count()) return
      void load((isCounted ? lastPage.current : Math.floor(count() / pageSize)) + 1)
    },
  }
}
