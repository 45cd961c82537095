import { load } from '#/core/load'
import type { PacketCity } from '#/core/records'
import { dispatch, packetCitiesAction, packetsMaxQtyAction } from '#/core/store'
import { expressApi } from '#/express/api'

export const getPacketMaxQuantity = () =>
  load(expressApi.getPacketConfigData(), (limits) => dispatch(packetsMaxQtyAction(limits)))

export const getAllowedCities = () =>
  load(expressApi.getPacketAllowedCities(), (cities) => dispatch(packetCitiesAction(byEnd(cities))))

export const byEnd = (cities: PacketCity[]) => ({
  pickUpCities: cities.filter((city) => city.type === 'pickup'),
  deliveryCities: cities.filter((city) => city.type === 'delivery'),
})
