/** The only kinds of links that the app opens. Texts and web pages can contain others, which might be unsafe. */
export const isWebPage = (link: string) => /^https?:/i.test(link)
export const isContact = (link: string) => /^(tel|mailto|sms|whatsapp):/i.test(link)
