import { type BaseKey, config } from '#/core/config'

/** The route parameters with which payment pages return their result to a screen. `useRouteResult` reads them once. */
export type CardPageResults = { isCardAdded?: CardResult; paymentRes?: PaymentResult }

export type CardResult = { message: string; status: 'Success' | 'Error' }

/** As the payment page posts it: the text of a success or an error, and the number of a placed order. */
export type PaymentResult = { success?: string; error?: string; orderID?: string }

/** The scheme and host of an address, such as "https://www.tovrak.com". It is "null" for a page like "about:blank". */
export const siteOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : 'null')

/** Whether a site has the domain of our web site, or lies below it, as "pay.tovrak.com" does for "www.tovrak.com". */
function isOurs(site: string) {
  const { protocol, host } = new URL(site)
  const ours = new URL(config.WEB_SITE)
  return protocol === ours.protocol && `.${host}`.endsWith(`.${ours.host.replace(/^www\./, '')}`)
}

/**
 * Whether a message from this address can be the result of a payment. It must come from one of our services, from our
 * web site or a site below its domain, or from the site of the first page. Between them the customer sees pages of his
 * bank, from any site: their messages do not count. The message of a frame inside a page comes with the frame's own
 * address.
 */
export function canReport(address: string, firstPage = '') {
  const site = siteOf(address)
  const known = [...services.map((name) => config[name]), firstPage]
  return site !== 'null' && (isOurs(site) || known.some((one) => siteOf(one) === site))
}

const services = (Object.keys(config) as (keyof typeof config)[]).filter((name): name is BaseKey =>
  name.startsWith('BASE_API_'),
)

/** Parses the message of a page. Only an object is a result: other messages are not meant for the app. */
export function resultIn(text: string): object | undefined {
  try {
    const result = JSON.parse(text)
    return result instanceof Object && !Array.isArray(result) ? result : undefined
  } catch {
    return undefined
  }
}
