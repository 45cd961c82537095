import { describe, expect, test } from 'vitest'
import { directions, distanceMatrix, encodePolyline } from './directions'
import { autocomplete, geocode } from './geocode'
import { labelsOf } from './labels'
import { countryAt } from './land'
import { toWorld } from './mercator'
import { airDistance, cities, cityOf, type Point, places } from './places'
import { tile } from './tiles'

const text = ({ lat, lng }: Point) => `${lat},${lng}`

function decodePolyline(encoded: string): Point[] {
  const values: number[] = []
  let [value, shift] = [0, 0]
  for (const letter of encoded) {
    const bits = letter.charCodeAt(0) - 63
    value |= (bits & 0x1f) << shift
    shift += 5
    if (bits >= 0x20) continue
    values.push(value & 1 ? ~(value >> 1) : value >> 1)
    ;[value, shift] = [0, 0]
  }
  const points: Point[] = []
  for (let at = 0, lat = 0, lng = 0; at < values.length; at += 2) {
    lat += values[at]
    lng += values[at + 1]
    points.push({ lat: lat / 1e5, lng: lng / 1e5 })
  }
  return points
}

test('every city and place lies in Saudi Arabia, and not in the sea', () => {
  const elsewhere = [...cities, ...places].filter((place) => countryAt(place)?.code !== 'SA')
  expect(elsewhere.map((place) => place.names.en)).toEqual([])
})

describe('distances by road', () => {
  test.each([
    ['riyadh', 'jeddah', 950],
    ['riyadh', 'dammam', 405],
    ['riyadh', 'buraydah', 350],
    ['jeddah', 'makkah', 80],
    ['madinah', 'makkah', 430],
    ['taif', 'abha', 540],
    ['tabuk', 'madinah', 680],
    ['dammam', 'khobar', 21],
  ])('%s to %s is about %i km', (from, to, km) => {
    const reply = distanceMatrix({ origins: text(cityOf(from)), destinations: text(cityOf(to)) })
    const [element] = reply.rows[0].elements
    const { distance, duration } = element
    expect(Math.abs(Number(distance?.value) / 1000 / km - 1)).toBeLessThan(0.08)
    const hours = Number(duration?.value) / 3600
    expect(km / hours).toBeGreaterThan(30)
    expect(km / hours).toBeLessThan(120)
  })

  test('the way to the same point has length 0, streets are longer than the air line, the sea has no road', () => {
    const [here, there, sea] = ['24.7,46.68', '24.74,46.7', '20,38.4']
    const metres = (to: string) =>
      distanceMatrix({ origins: here, destinations: to }).rows[0].elements[0].distance?.value
    const air = airDistance({ lat: 24.7, lng: 46.68 }, { lat: 24.74, lng: 46.7 })
    expect([here, there, sea].map(metres)).toEqual([0, Math.round(air * 1.3), undefined])
  })
})

describe('directions', () => {
  test('the line begins at the origin, passes the way-point and ends at the destination without gaps', () => {
    const stops = [cityOf('riyadh'), cityOf('dammam'), cityOf('jubail')]
    const [origin, waypoint, destination] = stops.map(text)
    const reply = directions({ origin, destination, waypoints: waypoint })
    const [route] = reply.routes
    const line = decodePolyline(route.overview_polyline.points)
    expect(route.legs).toHaveLength(2)
    expect(airDistance(line[0], stops[0])).toBeLessThan(2)
    expect(Math.min(...line.map((point) => airDistance(point, stops[1])))).toBeLessThan(2)
    expect(airDistance(line[line.length - 1], stops[2])).toBeLessThan(2)
    expect(Math.max(...line.slice(1).map((point, index) => airDistance(point, line[index])))).toBeLessThan(5000)
  })

  test('encodes the published example', () => {
    const points = [
      { lat: 38.5, lng: -120.2 },
      { lat: 40.7, lng: -120.95 },
      { lat: 43.252, lng: -126.453 },
    ]
    expect(encodePolyline(points)).toBe('_p~iF~ps|U_ulLnnqC_mqNvxq`@')
  })
})

describe('addresses of points', () => {
  const cityNames = (latlng: string, language?: string) => {
    const { results } = geocode({ latlng, language })
    const wanted = /^(locality|administrative_area_level_[12])$/
    return results[0]?.address_components
      .filter(({ types }) => types.some((type) => wanted.test(type)))
      .map((one) => one.long_name)
  }

  test.each([
    ['24.6955,46.684', 'en', 'Riyadh', /^\d{4} .+, Al Olaya, Riyadh \d{5}, Saudi Arabia$/],
    ['24.6955,46.684', 'ar', 'الرياض', /^\d{4} .+، العليا، الرياض \d{5}، السعودية$/],
    ['24.6955,46.684', 'ur', 'ریاض', /^\d{4} .+، العلیا، ریاض \d{5}، سعودی عرب$/],
    ['21.54,39.16', undefined, 'Jeddah', /, Jeddah \d{5}, Saudi Arabia$/],
    ['22.5,44.9', 'en', 'Riyadh Province', /^Riyadh Province, Saudi Arabia$/],
  ])('%s in %s lies in %s', (latlng, language, city, address) => {
    expect(cityNames(latlng, language)[0]).toBe(city)
    expect(geocode({ latlng, language }).results[0].formatted_address).toMatch(address)
  })

  test.each([
    ['24.7,46.68', 'SA'],
    ['26.2235,50.5876', 'BH'],
    ['25.2,55.3', 'AE'],
    ['31.95,35.91', 'JO'],
    ['15.37,44.19', 'YE'],
  ])('%s has a result of its own for the country %s', (latlng, code) => {
    const country = geocode({ latlng }).results.find(({ types }) => types.includes('country'))
    expect(country?.address_components[0]).toMatchObject({ short_name: code, types: ['country', 'political'] })
  })

  test.each([
    [{ latlng: '20,38.4' }, 'ZERO_RESULTS'],
    [{ address: 'qwxyz' }, 'ZERO_RESULTS'],
    [{ place_id: 'unknown' }, 'ZERO_RESULTS'],
  ])('%o answers %s', (query, status) => {
    expect(geocode(query)).toMatchObject({ status, results: [] })
  })
})

describe('place search', () => {
  test.each([
    ['riy', 'Riyadh, Saudi Arabia', 'riyadh'],
    ['جد', 'جدة، السعودية', 'jeddah'],
    ['جدھ', 'جدہ، سعودی عرب', 'jeddah'],
    ['khobar', 'Al Khobar, Saudi Arabia', 'khobar'],
    ['دمام', 'الدمام، السعودية', 'dammam'],
    ['ال', 'الرياض، السعودية', 'riyadh'],
    ['الم', 'مكة المكرمة، السعودية', 'makkah'],
  ])('%s finds %s', (input, description, city) => {
    const [first] = autocomplete({ input }).predictions
    expect(first.description).toBe(description)
    const { lat, lng } = cityOf(city)
    expect(geocode({ place_id: first.place_id }).results[0].geometry.location).toEqual({ lat, lng })
  })

  test('every place is found by its name, and its description leads back to the same point', () => {
    const lost = places.filter((place) => {
      const input = `${place.names.en} ${place.city.names.en}`
      const found = autocomplete({ input }).predictions.find(
        ({ structured_formatting }) => structured_formatting.main_text === place.names.en,
      )
      const location = found && geocode({ address: found.description }).results[0]?.geometry.location
      return !location || airDistance(location, place) > 3000
    })
    expect(lost.map((place) => `${place.names.en}, ${place.city.names.en}`)).toEqual([])
  })

  test('a name that several cities have finds another place in each language, its id always the same one', () => {
    const [arabic, english] = ['ar', 'en'].map((language) => geocode({ address: 'الروضة', language }).results[0])
    expect([arabic, english].map((one) => one.formatted_address)).toEqual([
      expect.stringContaining('جدة'),
      expect.stringContaining('Riyadh'),
    ])
    const { place_id } = arabic
    expect(geocode({ place_id, language: 'en' }).results).toMatchObject([
      { place_id, formatted_address: expect.stringContaining('Ar Rawdah, Jeddah'), geometry: arabic.geometry },
    ])
  })
})

describe('tiles', () => {
  const tileAt = (zoom: number, point: Point) => {
    const { x, y } = toWorld(point)
    return [zoom, Math.floor(x * 2 ** zoom), Math.floor(y * 2 ** zoom)] as const
  }

  test('a name that crosses the edge of a tile is drawn in both tiles', () => {
    let crossing = 0
    for (const zoom of [6, 9, 12, 13, 15]) {
      const [z, x, y] = tileAt(zoom, cityOf('riyadh'))
      for (let column = x - 2; column <= x + 2; column++) {
        for (const label of labelsOf(z, column, y, 'ar')) {
          if (label.right <= (column + 1) * 256) continue
          crossing++
          expect(labelsOf(z, column + 1, y, 'ar')).toContain(label)
        }
      }
    }
    expect(crossing).toBeGreaterThan(5)
  })

  test('streets run on into the next tile', () => {
    const [z, x, y] = tileAt(15, cityOf('riyadh'))
    const ends = (column: number, edge: number) => {
      const lines = tile(z, column, y).matchAll(/stroke="#ffe9a8"[^>]* d="([^"]*)"/g)
      const points = [...lines].flatMap(([, path]) => path.split(/(?=M)/)).map((line) => line.slice(1).split('L'))
      return points.flatMap((line) =>
        line.slice(1).flatMap((text, index) => {
          const [[x1, y1], [x2, y2]] = [line[index], text].map((pair) => pair.split(' ').map(Number))
          return x1 < edge !== x2 < edge ? [Math.round(y1 + ((y2 - y1) * (edge - x1)) / (x2 - x1))] : []
        }),
      )
    }
    const shown = (heights: number[]) => heights.filter((height) => height > 2 && height < 254).sort((a, b) => a - b)
    const pairs = [x - 3, x - 2, x - 1, x, x + 1, x + 2].map((column) => [
      shown(ends(column, 256)),
      shown(ends(column + 1, 0)),
    ])
    expect(pairs.flat(2).length).toBeGreaterThan(0)
    for (const [left, right] of pairs) {
      expect(right).toHaveLength(left.length)
      expect(left.filter((height, index) => Math.abs(height - right[index]) > 1)).toEqual([])
    }
  })

  test('are small, in the language asked for, and look different as satellite pictures', () => {
    for (const zoom of [4, 5, 8, 11, 12, 14, 16, 17, 19]) {
      expect(tile(...tileAt(zoom, cityOf('jeddah'))).length).toBeLessThan(40000)
    }
    const [z, x, y] = tileAt(9, cityOf('riyadh'))
    expect(tile(z, x, y, { language: 'ar' })).toContain('الرياض')
    expect(tile(z, x, y, { satellite: true })).not.toBe(tile(z, x, y))
  })
})
