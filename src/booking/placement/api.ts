import type {
  applePayBody,
  InvoiceDetails,
  PlaceOrderBody,
  PriceRequest,
  StcPayDetails,
} from '#/booking/placement/order'
import { get, post, withApplePay } from '#/core/client'

/** The answer of STC Pay to the customer's number. It is sent back with the code. */
export type StcAuthorisation = Omit<StcPayDetails, 'mobileNumber' | 'otp'>

export const placementApi = {
  priceOfOrder: post<PriceRequest, InvoiceDetails>('BASE_API_ORDERS', '/api/v2/order/priceOfOrder'),
  /**
   * Whether the customer may pay at delivery. "true" means always, "false" only while no earlier order is unpaid, and
   * the error "" never.
   */
  getPAD: get<{ userID: string }, 'true' | 'false', { paymentPendingOrders: number }>(
    'BASE_API_ORDERS',
    '/api/v1/order/getPAD',
  ),
  /** If a `redirectLink` comes back, the order is only placed once that page has reported success. */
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
