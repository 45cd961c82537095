import { expect, it } from 'vitest'
import { placeFromMapLink } from '#/places/mapLink'

it.each([
  ['https://maps.example/maps/place/Kingdom+Centre/@24.711,46.674,17z', 'Kingdom Centre'],
  ['https://www.maps.example/maps/search/%D8%A7%D9%84%D8%B9%D9%84%D9%8A%D8%A7?entry=ttu', 'العليا'],
  ['https://maps.example/maps?q=24.711,46.674&z=15', '24.711,46.674'],
  ['https://maps.example/maps?q=King+Fahd+Rd%2FExit+5', 'King Fahd Rd/Exit 5'],
  ['https://maps.example/maps/place/100%/@24.7,46.6', undefined],
  ['https://maps.example/maps/@24.7,46.6,15z', undefined],
  ['https://notmaps.example/maps/place/Kingdom+Centre', undefined],
  ['https://elsewhere.example/maps/place/maps.example', undefined],
  ['http', undefined],
])('reads the place of %s', (address, place) => expect(placeFromMapLink(address, 'maps.example')).toBe(place))
