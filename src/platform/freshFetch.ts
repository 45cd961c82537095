/** Fetches without a cache. Only browsers have one to avoid. */
export const freshFetch = (url: string, request?: RequestInit): Promise<Response> => fetch(url, request)
