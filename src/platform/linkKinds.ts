/** The only kinds of links that the app opens. Texts and web pages can contain others, which might be unsafe. */
export const isWebPage = (link: string) => /^https?:/i.test(link)
export const isContact = (link: string) => /^(tel|mailto|sms|whatsapp):/i.test(link)

/** The services store numbers as 966 and nine digits. Without a "+", a phone would call this number in its own country. */
export const withPlus = (link: string) => link.replace(/^tel:(?=\d{12}$)/i, 'tel:+')
