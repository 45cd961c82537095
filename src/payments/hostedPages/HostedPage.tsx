import { useRef } from 'react'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { canReport, resultIn } from '#/payments/hostedPages/results'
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
    const result = canReport(from, params?.paymentLink) && resultIn(text)
    if (!result || isEnded.current) return
    isEnded.current = true
    onResult(result as Result)
  }
  return <LinkedPage params={params} title={title} onMessage={read} />
}
