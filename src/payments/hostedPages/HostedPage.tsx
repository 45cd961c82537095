import { useRef } from 'react'
import { config } from '#/core/config'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { useLeavePageQuestion } from '#/payments/hostedPages/useLeavePageQuestion'

/** How long the customer sees what the page says at its end. */
export const timeToRead = 2000

type HostedPageProps<Result> = {
  params: { paymentLink: string } | undefined
  title: string
  onResult: (result: Result) => void
}

/**
 * A page of the payment service, which ends with one message to the app. While the customer reads what it says then,
 * nothing else leads away from it: the result would be lost.
 */
export function HostedPage<Result extends object>({ params, title, onResult }: HostedPageProps<Result>) {
  const isEnded = useRef(false)
  useLeavePageQuestion(() => isEnded.current, !!params)

  const read = (text: string, from: string) => {
    // The bank's own pages lie in between, and may lead anywhere.
    const canReport = [params?.paymentLink, config.BASE_API_PAYMENT].some((page) => page && isOfSite(page, from))
    const result = canReport && resultIn(text)
    if (!result || isEnded.current) return
    isEnded.current = true
    onResult(result as Result)
  }
  return <LinkedPage params={params} title={title} onMessage={read} />
}

const isOfSite = (page: string, address: string) => `${address}/`.startsWith(`${new URL(page).origin}/`)

/** Only a record is a result; whatever else a page posts is not meant for the app. */
function resultIn(text: string): object | undefined {
  try {
    const result = JSON.parse(text)
    return result instanceof Object && !Array.isArray(result) ? result : undefined
  } catch {
    return undefined
  }
}
