import type { IncomingMessage } from 'node:http'

/** Paths that open the app: its own address, and the links that the web site sends for a delivery or a shared order. */
export const appAddress = /^\/(app\/?|(.+\/)?driverTrip\.php|(.+\/)?sharedOrder\/[^/]+)$/

/**
 * Whether a request may be answered. Any web site that is open in a browser can send requests to this machine, so those
 * of other sites are refused, except for links that open the app. Phones and command-line tools are answered.
 */
export function isWelcome({ headers, url = '' }: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': from = 'none', 'sec-fetch-mode': mode } = headers
  // Refuses other host names: the owner of a domain can point it at 127.0.0.1.
  if (!/^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host)) return false
  if (origin) return origin === `http://${host}`
  if (from === 'none' || from === 'same-origin') return true
  const path = url.split('?')[0] ?? ''
  return mode === 'navigate' && (path === '/' || appAddress.test(path))
}
