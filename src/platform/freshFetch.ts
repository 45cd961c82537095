/** An answer that comes from the service itself. */
export const freshFetch = (url: string, request?: RequestInit): Promise<Response> => fetch(url, request)
