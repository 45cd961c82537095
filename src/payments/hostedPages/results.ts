/** The route parameters with which payment pages return their result to a screen. `useRouteResult` reads them once. */
export type CardPageResults = { isCardAdded?: CardResult; paymentRes?: PaymentResult }

export type CardResult = { message: string; status: 'Success' | 'Error' }

/** As the payment page posts it: the text of a success or an error, and the number of a placed order. */
export type PaymentResult = { success?: string; error?: string; orderID?: string }

/** Parses the message of a page. Only an object is a result: other messages are not meant for the app. */
export function resultIn(text: string): object | undefined {
  try {
    const result = JSON.parse(text)
    return result instanceof Object && !Array.isArray(result) ? result : undefined
  } catch {
    return undefined
  }
}
