import { type BaseKey, config } from '#/core/config'

/** What the hosted pages leave on the route that they return to; `useRouteResult` reads it once. */
export type CardPageResults = { isCardAdded?: CardResult; paymentRes?: PaymentResult }

export type CardResult = { message: string; status: 'Success' | 'Error' }

/** As the payment page posted it: a text to show, and the order if one was placed. */
export type PaymentResult = { success?: string; error?: string; orderID?: string }

const isOfSite = (page: string, address: string) => `${address}/`.startsWith(`${new URL(page).origin}/`)

/**
 * Whether a page at this address tells the app what became of a payment. Any of our services may end one, and the page
 * that it began with. The bank's own pages lie in between, and may lead anywhere.
 */
export const canReport = (address: string, firstPage?: string) =>
  [...services.map((name) => config[name]), firstPage].some((page) => page && isOfSite(page, address))

const services = (Object.keys(config) as (keyof typeof config)[]).filter((name): name is BaseKey =>
  name.startsWith('BASE_API_'),
)

/** Only a record is a result; whatever else a page posts is not meant for the app. */
export function resultIn(text: string): object | undefined {
  try {
    const result = JSON.parse(text)
    return result instanceof Object && !Array.isArray(result) ? result : undefined
  } catch {
    return undefined
  }
}
