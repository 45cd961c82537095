import type { IncomingMessage } from 'node:http'

/** Where the app opens, and the links of the service's web site that open it. */
export const appAddress = /^\/(app\/?|(.+\/)?driverTrip\.php|(.+\/)?sharedOrder\/[^/]+)$/

/**
 * Every web page that a browser shows can send requests to this machine. The services answer their own page, phones and
 * programs; other pages may link to the app.
 */
export function isWelcome({ headers, url = '' }: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': from = 'none', 'sec-fetch-mode': mode } = headers
  // A name that somebody else owns may lead here too.
  if (!/^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host)) return false
  if (origin) return origin === `http://${host}`
  if (from === 'none' || from === 'same-origin') return true
  const path = url.split('?')[0] ?? ''
  return mode === 'navigate' && (path === '/' || appAddress.test(path))
}
