/** The parameters of a link that asks the customer to confirm a delivery. */
export type DeliveryLink = { userID?: string; orderID?: string; driverID?: string; tripCode?: string }

type DeliveryRoute = { name: 'VerifyDelivery' | 'VerifyDeliveryQA'; params: DeliveryLink }

/**
 * The route that a delivery link opens. `driverTrip.php` lies directly under the web site, or in folders for the test
 * version. The values stay texts, as they are in the link.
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

/**
 * The id of a shared order: the last part of a link that also has the part "sharedOrder". Social networks add values
 * like `?fbclid=…`, which are no part of the id.
 */
export function sharedOrderId(link: string): string | undefined {
  const pieces = link.split(/[?#]/, 1)[0]?.split('/')
  return pieces?.includes('sharedOrder') ? pieces.at(-1) : undefined
}
