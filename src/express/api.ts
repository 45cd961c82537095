import { get } from '#/core/client'
import type { PacketCity, PacketLimit } from '#/core/records'

export const expressApi = {
  getPacketConfigData: get<undefined, PacketLimit[]>('BASE_API_ORDERS', '/api/v1/order/getPacketConfigData'),
  getPacketAllowedCities: get<undefined, PacketCity[]>('BASE_API_ORDERS', '/api/v1/order/getPacketAllowedCities'),
}
