/** What the app hands to others, on a phone and in the browser alike: nothing else that a text or a page names opens. */
export const isWebPage = (link: string) => /^https?:/i.test(link)
export const isContact = (link: string) => /^(tel|mailto|sms|whatsapp):/i.test(link)
