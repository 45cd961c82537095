import { expect, it } from 'vitest'
import { placeFromMapLink } from '#/places/mapLink'

it.each([
  ['https://maps.example/maps/place/Kingdom+Centre/@24.711,46.674,17z', { description: 'Kingdom Centre' }],
  ['https://www.maps.example/maps/search/%D8%A7%D9%84%D8%B9%D9%84%D9%8A%D8%A7?entry=ttu', { description: 'العليا' }],
  ['https://maps.example/maps?q=24.711,46.674&z=15', { description: '24.711,46.674' }],
  ['https://maps.example/maps?q=King+Fahd+Rd%2FExit+5', { description: 'King Fahd Rd/Exit 5' }],
  [
    'https://maps.example/maps/place/Ar+Rawdah/@24.7,46.6,14z/data=!4m6!3m5!1s0x3e2f:0x2a!8m2!3d24.7352!4d46.7712!16s',
    { point: { lat: 24.7352, long: 46.7712 } },
  ],
  [
    'https://maps.example/maps/place/B/data=!4m9!1m6!3m5!2sA!8m2!3d21.5!4d39.1!3m4!8m2!3d24.7!4d46.7',
    { point: { lat: 24.7, long: 46.7 } },
  ],
  ['https://www.maps.example.sa/maps/place/Kingdom+Centre', { description: 'Kingdom Centre' }],
  ['https://maps.example/maps/place/100%/@24.7,46.6', undefined],
  ['https://maps.example/maps/@24.7,46.6,15z', undefined],
  ['https://notmaps.example/maps/place/Kingdom+Centre', undefined],
  ['https://maps.example.evil.example/maps/place/Kingdom+Centre/data=!3d24.7!4d46.7', undefined],
  ['https://elsewhere.example/maps/place/maps.example', undefined],
  ['http', undefined],
])('reads the place of %s', (address, place) => expect(placeFromMapLink(address, 'maps.example')).toEqual(place))
