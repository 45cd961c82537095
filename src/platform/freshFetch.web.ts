import { language } from '#/core/translations'
import { phoneID } from '#/platform/browser/phoneID'

/**
 * Fetches without the browser's cache, which would hold a request back until an equal earlier one is answered. The
 * local services also get the id of the simulated phone, to send it text messages, and the customer's language.
 */
export function freshFetch(url: string, request?: RequestInit): Promise<Response> {
  const isOurs = typeof location !== 'undefined' && url.startsWith(location.origin)
  const headers = isOurs ? { ...request?.headers, 'X-Phone': phoneID(), 'X-Language': language() } : request?.headers
  return fetch(url, { ...request, headers, cache: 'no-store' })
}
