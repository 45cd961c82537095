import { useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { type Dated, type Section, withPage } from '#/core/days'
import { useAfterInterruption, useLatest } from '#/core/screen'

type PagesOptions<Record> = Dated<Record> & {
  /** Returns the current list, which live events may have changed. */
  held: () => Section<Record>[] | null | undefined
  ask: (page: number) => Promise<ApiReply<Record[]> | undefined> | undefined
  /** Stores the list with the new page added to it, or only the first page after a refresh. */
  take: (sections: Section<Record>[], isFirst: boolean) => void
}

/**
 * Loads a list page by page as the customer scrolls. The caller keeps the list itself, mostly in the store. Each page
 * is requested once, and answers from before a refresh or another filter are dropped.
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
export function usePages<Record extends object>({ held, ask, take, ...known }: PagesOptions<Record>) {
  const latest = useLatest()
  const [step, setStep] = useState<'first' | 'next' | 'failed'>()
  const isRunning = useRef(false)
  /** The page whose answer got lost. */
  const lost = useRef<[page: number, skipped?: string]>(undefined)
  /** The last loaded page, the length of the list with it, and whether the list ends there. */
  const last = useRef({ page: 0, count: 0, isEnd: false })
  const count = () => held()?.reduce((sum, { data }) => sum + data.length, 0) ?? 0

  /** `skipped` holds the ids on the page before, if the list had all of them already. */
  const load = async (page: number, skipped?: string) => {
    const isLatest = latest()
    const question = ask(page)
    isRunning.current = question !== undefined
    setStep(question && (page === 1 ? 'first' : 'next'))
    const reply = question && (await ifAnswered(question))
    if (!isLatest()) return
    isRunning.current = false
    lost.current = question && !reply ? [page, skipped] : undefined
    setStep(reply?.success ? undefined : 'failed')
    if (!reply?.success) return reply && showError(reply.error)
    const before = count()
    take(withPage((page > 1 && held()) || [], reply.success, known), page === 1)
    // More pages may follow a short one. The list ends at an empty page, or where the service repeats its last page.
    const ids = String(reply.success.map(known.idOf))
    const isEnd = reply.success.length === 0 || ids === skipped
    last.current = { page, count: count(), isEnd }
    // If newer records have moved known ones to this page, the records that are still missing follow on the next.
    if (!isEnd && page > 1 && count() === before) await load(page + 1, ids)
  }

  useAfterInterruption(() => {
    if (lost.current && !isRunning.current) void load(...lost.current)
  })

  const nextPage = () => {
    const { page, count: loaded } = last.current
    // Other code can have filled the list, or cut it to its first page. How many pages it has now is unknown, since only
    // the service knows their length. From the second page on, those that bring nothing new are skipped.
    const isOther = page === 0 || count() < loaded
    return isOther ? 2 : page + 1
  }

  return {
    isLoading: step === 'first',
    isGrowing: step === 'next',
    hasFailed: step === 'failed',
    /** Loads the first page again. Answers to earlier requests are dropped. */
    onRefresh: () => load(1),
    onEnd: () => {
      if (isRunning.current || (last.current.isEnd && last.current.count === count())) return
      void load(nextPage())
    },
  }
}
