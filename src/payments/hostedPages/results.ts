/** What the hosted pages leave on the route that they return to; `useRouteResult` reads it once. */
export type CardPageResults = { isCardAdded?: CardResult; paymentRes?: PaymentResult }

export type CardResult = { message: string; status: 'Success' | 'Error' }

/** As the payment page posted it: a text to show, and the order if one was placed. */
export type PaymentResult = { success?: string; error?: string; orderID?: string }
