/** What a delivery-verification link carries. */
export type DeliveryLink = { userID?: string; orderID?: string; driverID?: string; tripCode?: string }

type DeliveryRoute = { name: 'VerifyDelivery' | 'VerifyDeliveryQA'; params: DeliveryLink }

/**
 * The route that a delivery-verification link opens: `driverTrip.php` directly under the web site, or below one or
 * more folders (the test copy). The values stay the texts that the link holds.
 */
export function deliveryRoute(link: string, webSite: string): DeliveryRoute | undefined {
  if (!link.startsWith(`${webSite}/`)) return undefined
  const [path = '', query = ''] =
    link
      .slice(webSite.length + 1)
      .split('#', 1)[0]
      ?.split('?', 2) ?? []
  const folders = path.split('/')
  if (folders.pop() !== 'driverTrip.php') return undefined
  const values = new URLSearchParams(query)
  const params: DeliveryLink = {}
  for (const key of ['userID', 'orderID', 'driverID', 'tripCode'] as const) {
    const value = values.get(key)
    if (value !== null) params[key] = value
  }
  return { name: folders.length === 0 ? 'VerifyDelivery' : 'VerifyDeliveryQA', params }
}

/** The order that a link shares: its last piece, when one of the pieces is "sharedOrder". */
export function sharedOrderId(link: string): string | undefined {
  const pieces = link.replace(/^.*?:\/\//, '').split('/')
  return pieces.includes('sharedOrder') ? pieces.at(-1) : undefined
}
