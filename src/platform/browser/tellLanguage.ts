import { phone } from '#/platform/phone'

/**
 * What asks the local services by itself, like a frame or the live connection, says in a cookie which language it speaks.
 * Another phone in the same browser writes it anew.
 */
export function tellLanguage() {
  const language = localStorage.getItem(`${phone.os}.localize`) ?? 'ara'
  // biome-ignore lint/suspicious/noDocumentCookie: the services need it with the very next request.
  document.cookie = `language=${language}; path=/; samesite=lax`
}
