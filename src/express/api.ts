import type { StcAuthorisation } from '#/booking/placement/api'
import { get, post, postForm } from '#/core/client'
import type { PacketCity, PacketLimit, PriceDetails } from '#/core/records'
import type { applePayForm, PacketPriceRequest, placePacketForm } from '#/express/order'
import type { BankLink } from '#/payments/api'

type PerPoint = { [point: `deliveryLocation${number}`]: string }

export const expressApi = {
  getPacketConfigData: get<undefined, PacketLimit[]>('BASE_API_ORDERS', '/api/v1/order/getPacketConfigData'),
  getPacketAllowedCities: get<undefined, PacketCity[]>('BASE_API_ORDERS', '/api/v1/order/getPacketAllowedCities'),
  priceOfPacket: post<PacketPriceRequest, PriceDetails>('BASE_API_ORDERS', '/api/v1/order/priceOfPacket'),
  stcPayRequestForPacketPlacement: post<
    { mobileNumber: string; userID: string; price: number; wallet: 'yes' | 'no' },
    StcAuthorisation
  >('BASE_API_ORDERS', '/api/v1/order/stcPayRequestForPacketPlacement'),
  placePacket: postForm<ReturnType<typeof placePacketForm>, string, BankLink & { orderID: string }>(
    'BASE_API_ORDERS',
    '/api/v1/order/placePacket',
  ),
  placeApplePayCompletePacket: postForm<ReturnType<typeof applePayForm>, string, { orderID: string }>(
    'BASE_API_ORDERS',
    '/api/v1/order/placeApplePayCompletePacket',
  ),
  /** Sets the consignee of each delivery point. The points are counted from 1. */
  addMobileNumberInOrdersForPackets: post<
    { orderID: string; userID: string; mobileNumber: PerPoint; nameForPickupAndDelivery: PerPoint },
    unknown
  >('BASE_API_ORDERS', '/api/v1/order/addMobileNumberInOrdersForPackets'),
  userCancellationOfPacket: post<{ userID: string; orderID: string; reasonForCancellation: string }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/userCancellationOfPacket',
  ),
}
