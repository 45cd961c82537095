import type {
  applePayBody,
  InvoiceDetails,
  PlaceOrderBody,
  PriceRequest,
  StcPayDetails,
} from '#/booking/placement/order'
import { get, post, withApplePay } from '#/core/client'

/** What STC Pay answers to the payer's number; it goes back with the code that he gets. */
export type StcAuthorisation = Omit<StcPayDetails, 'mobileNumber' | 'otp'>

export const placementApi = {
  priceOfOrder: post<PriceRequest, InvoiceDetails>('BASE_API_ORDERS', '/api/v2/order/priceOfOrder'),
  /** Whether the customer may pay at delivery: "false" only while he owes nothing. The error "" means never. */
  getPAD: get<{ userID: string }, 'true' | 'false', { paymentPendingOrders: number }>(
    'BASE_API_ORDERS',
    '/api/v1/order/getPAD',
  ),
  /** With a `redirectLink` nothing is placed until that page has reported success. */
  placeOrder: post<PlaceOrderBody, string, { orderID: string; redirectLink: string }>(
    'BASE_API_ORDERS',
    '/api/v1/order/placeOrder',
  ),
  placeApplePayCompleteOrder: post<ReturnType<typeof applePayBody>, string, { orderID: string }>(
    'BASE_API_ORDERS',
    '/api/v1/order/placeApplePayCompleteOrder',
    withApplePay,
  ),
  stcPayRequestForOrderPlacement: post<
    { mobileNumber: string; userID: string; price: number; wallet: 'yes' | 'no' },
    StcAuthorisation
  >('BASE_API_ORDERS', '/api/v1/order/stcPayRequestForOrderPlacement'),
}
