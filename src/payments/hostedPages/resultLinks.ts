/** What a page that ran outside the app tells it by a link: `tovrak://placeOrder/success/10481`. */
export type ResultLink = {
  of: 'addAmnt' | 'payUsedCredit' | 'placeOrder'
  isSuccess: boolean
  /** Why it failed, where the link says so. */
  error?: string
  /** The last piece: the order's number, if one was placed. */
  last: string
}

const kinds = ['addAmnt', 'payUsedCredit', 'placeOrder'] as const

/** All results that a link names; any other link has none. */
export function resultsOf(link: string): ResultLink[] {
  const pieces = link.replace(/^.*:\/\//, '').split('/')
  const last = pieces.at(-1) ?? ''
  const isSuccess = pieces.includes('success')
  const error = !isSuccess && pieces.includes('error') ? last : undefined
  return kinds.filter((kind) => pieces.includes(kind)).map((of) => ({ of, isSuccess, error, last }))
}
