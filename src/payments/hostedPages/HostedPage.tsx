import { useRef } from 'react'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { resultIn } from '#/payments/hostedPages/results'
import { useLeavePageQuestion } from '#/payments/hostedPages/useLeavePageQuestion'

/** Milliseconds for which a page stays open after its result, so that the customer can read what it says. */
export const timeToRead = 2000

type HostedPageProps<Result> = {
  params: { paymentLink: string } | undefined
  title: string
  onResult: (result: Result) => void
}

/**
 * A web page of the payment service, which posts its result to the app as a message. After that the customer cannot go
 * back: the screen that opened the page would not get the result.
 */
export function HostedPage<Result extends object>({ params, title, onResult }: HostedPageProps<Result>) {
  const isEnded = useRef(false)
  useLeavePageQuestion(() => isEnded.current, !!params)

  const read = (text: string) => {
    const result = resultIn(text)
    if (!result || isEnded.current) return
    isEnded.current = true
    onResult(result as Result)
  }
  return <LinkedPage params={params} title={title} onMessage={read} />
}
