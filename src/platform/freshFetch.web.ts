/** With its cache, the browser would hold a question back until an equal one before it has its answer. */
export const freshFetch = (url: string, request?: RequestInit): Promise<Response> =>
  fetch(url, { ...request, cache: 'no-store' })
