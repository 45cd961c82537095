/** The result of a payment in the browser. It returns to the app by a link: `tovrak://placeOrder/success/10481`. */
export type ResultLink = {
  kind: 'addAmnt' | 'payUsedCredit' | 'placeOrder'
  isSuccess: boolean
  /** Why the payment failed, if the link says so. */
  error?: string
  /** The last part of the link. For a placed order this is its number. */
  last: string
}

const kinds = ['addAmnt', 'payUsedCredit', 'placeOrder'] as const

/** Reads all results in a link. Links for other purposes have none. */
export function resultsOf(link: string): ResultLink[] {
  const pieces = link.replace(/^.*:\/\//, '').split('/')
  const last = pieces.at(-1) ?? ''
  const isSuccess = pieces.includes('success')
  const error = !isSuccess && pieces.includes('error') ? last : undefined
  return kinds.filter((kind) => pieces.includes(kind)).map((kind) => ({ kind, isSuccess, error, last }))
}
