/**
 * Fetches as usual: Android's requests go past its cache (see `sendRequestsOnce`), and iPhones keep only those answers
 * that the service allows them to keep.
 */
export const freshFetch = (url: string, request?: RequestInit): Promise<Response> => fetch(url, request)
