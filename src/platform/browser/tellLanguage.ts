import { phone } from '#/platform/phone'

/**
 * Sets a cookie with the app's language, for requests without our headers: those of frames and of the live connection.
 * Call it before such a request, because another simulated phone in the same browser can have changed the cookie.
 */
export function tellLanguage() {
  const language = localStorage.getItem(`${phone.os}.localize`) ?? 'ara'
  // biome-ignore lint/suspicious/noDocumentCookie: the services need it with the very next request.
  document.cookie = `language=${language}; path=/; samesite=lax`
}
