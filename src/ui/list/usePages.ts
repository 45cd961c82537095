import { useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { type Known, type Section, withPage } from '#/core/days'
import { useLatest } from '#/core/screen'

/** So many records come with a page, as a rule. */
const pageSize = 10

type PagesOptions<Record> = Known<Record> & {
  /** The list as it is by now; live events may have changed it. */
  held: () => Section<Record>[] | null | undefined
  ask: (page: number) => Promise<ApiReply<Record[]>> | undefined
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
  take,
  onError = showError,
  ...known
}: PagesOptions<Record>) {
  const latest = useLatest()
  const [running, setRunning] = useState<'first' | 'next'>()
  const isRunning = useRef(false)
  /** The page that was asked for last, how long the list was with it, and whether it was empty. */
  const last = useRef({ page: 0, count: 0, isEnd: false })
  const count = () => held()?.reduce((sum, { data }) => sum + data.length, 0) ?? 0

  /** `skipped` names the records of the page before, if all of them were known already. */
  const load = async (page: number, skipped?: string) => {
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
    // A short page may be followed by others. The list ends at an empty page, or where the service repeats the last one.
    const records = String(reply.success.map(known.idOf))
    const isEnd = reply.success.length === 0 || records === skipped
    last.current = { page, count: count(), isEnd }
    // If newer records have moved known ones to this page, the records that are still missing follow on the next.
    if (!isEnd && page > 1 && count() === before) await load(page + 1, records)
  }

  const nextPage = () => {
    const { page, count: known } = last.current
    // A list that others have filled, or cut back to its first page, tells by its length how many pages it has.
    const isOther = page === 0 || count() < known
    return (isOther ? Math.max(1, Math.floor(count() / pageSize)) : page) + 1
  }

  return {
    isLoading: running === 'first',
    isGrowing: running === 'next',
    /** From the first page on: what was on its way before counts no longer. */
    onRefresh: () => load(1),
    onEnd: () => {
      if (isRunning.current || (last.current.isEnd && last.current.count === count())) return
      void load(nextPage())
    },
  }
}
