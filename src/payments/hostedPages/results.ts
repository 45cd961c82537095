import { type BaseKey, config } from '#/core/config'

/** The route parameters with which payment pages return their result to a screen. `useRouteResult` reads them once. */
export type CardPageResults = { isCardAdded?: CardResult; paymentRes?: PaymentResult }

export type CardResult = { message: string; status: 'Success' | 'Error' }

/** As the payment page posts it: the text of a success or an error, and the number of a placed order. */
export type PaymentResult = { success?: string; error?: string; orderID?: string }

const isOfSite = (page: string, address: string) => `${address}/`.startsWith(`${new URL(page).origin}/`)

/**
 * Whether a message from this address can be the result of a payment. It must come from one of our services, from our
 * web site, or from the site of the first page. Between them the customer sees pages of his bank, from any site: their
 * messages do not count. The message of a frame inside a page comes with the frame's own address.
 */
export const canReport = (address: string, firstPage?: string) =>
  [...services.map((name) => config[name]), config.WEB_SITE, firstPage].some((page) => page && isOfSite(page, address))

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
