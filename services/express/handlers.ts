import type { expressApi } from '#/express/api'
import type { Handlers } from '../handlers'
import { cityOf } from '../map/places'

const served = { pickup: ['riyadh', 'jeddah', 'dammam'], delivery: ['riyadh', 'jeddah', 'dammam', 'makkah', 'madinah'] }

export const expressHandlers: Handlers<typeof expressApi> = {
  getPacketConfigData: () => [
    { packetType: 'small', maximumPacketsAllowed: 10 },
    { packetType: 'medium', maximumPacketsAllowed: 6 },
    { packetType: 'large', maximumPacketsAllowed: 3 },
  ],
  getPacketAllowedCities: () =>
    (['pickup', 'delivery'] as const).flatMap((type) =>
      served[type].map((id) => {
        const { en, ar, ur } = cityOf(id).names
        return { type, eng: en, ar, urdu: ur }
      }),
    ),
}
