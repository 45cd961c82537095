import { language } from '#/core/translations'
import { phoneID } from '#/platform/browser/phoneID'

/**
 * With its cache, the browser would hold a question back until an equal one before it has its answer. The local services
 * learn which phone asks, for some answers are text messages, and what its customer speaks.
 */
export function freshFetch(url: string, request?: RequestInit): Promise<Response> {
  const isOurs = typeof location !== 'undefined' && url.startsWith(location.origin)
  const headers = isOurs ? { ...request?.headers, 'X-Phone': phoneID(), 'X-Language': language() } : request?.headers
  return fetch(url, { ...request, headers, cache: 'no-store' })
}
