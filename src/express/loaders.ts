import { load } from '#/core/load'
import { dispatch, packetCitiesAction, packetsMaxQtyAction } from '#/core/store'
import { expressApi } from '#/express/api'

export const getPacketMaxQuantity = () =>
  load(expressApi.getPacketConfigData(), (limits) => dispatch(packetsMaxQtyAction(limits)))

export const getAllowedCities = () =>
  load(expressApi.getPacketAllowedCities(), (cities) =>
    dispatch(
      packetCitiesAction({
        pickUpCities: cities.filter((city) => city.type === 'pickup'),
        deliveryCities: cities.filter((city) => city.type === 'delivery'),
      }),
    ),
  )
