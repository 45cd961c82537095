/** Distances and routes, answered in the form of the public map web services. */

import { languageOf, parsePoint } from './address'
import { geocode } from './geocode'
import { countryAt } from './land'
import { airDistance, type Language, type Point } from './places'
import { findRoute, type Leg } from './roads'
import { cityAt, streetPath } from './streets'

type Measure = { text: string; value: number }

type DistanceElement = { status: 'OK'; distance: Measure; duration: Measure } | { status: 'ZERO_RESULTS' | 'NOT_FOUND' }

type DistanceMatrixReply = {
  status: 'OK' | 'INVALID_REQUEST'
  origin_addresses: string[]
  destination_addresses: string[]
  rows: { elements: DistanceElement[] }[]
  error_message?: string
}

type Step = {
  distance: Measure
  duration: Measure
  start_location: Point
  end_location: Point
  html_instructions: string
  polyline: { points: string }
  travel_mode: 'DRIVING'
}

export type DirectionsReply = {
  status: 'OK' | 'ZERO_RESULTS' | 'NOT_FOUND' | 'INVALID_REQUEST'
  routes: {
    summary: string
    legs: {
      distance: Measure
      duration: Measure
      start_address: string
      end_address: string
      start_location: Point
      end_location: Point
      steps: Step[]
    }[]
    overview_polyline: { points: string }
    waypoint_order: number[]
    bounds: { northeast: Point; southwest: Point }
    copyrights: string
    warnings: string[]
  }[]
  error_message?: string
}

const distanceText = (metres: number, language: Language): Measure => {
  const km = metres / 1000
  const number = km < 100 ? km.toFixed(1) : Math.round(km).toLocaleString('en')
  return { value: Math.round(metres), text: `${number} ${{ en: 'km', ar: 'كم', ur: 'کلومیٹر' }[language]}` }
}

const units = {
  en: { hour: 'hour', hours: 'hours', minute: 'min', minutes: 'mins', and: ' ' },
  ar: { hour: 'ساعة', hours: 'ساعات', minute: 'دقيقة', minutes: 'دقائق', and: ' و ' },
  ur: { hour: 'گھنٹہ', hours: 'گھنٹے', minute: 'منٹ', minutes: 'منٹ', and: ' ' },
}

const durationText = (seconds: number, language: Language): Measure => {
  const unit = units[language]
  const total = Math.max(1, Math.round(seconds / 60))
  const [hours, minutes] = [Math.floor(total / 60), total % 60]
  const count = (amount: number, one: string, many: string) =>
    amount > 0 && `${amount} ${amount === 1 || (language === 'ar' && amount > 10) ? one : many}`
  const text = [count(hours, unit.hour, unit.hours), count(minutes, unit.minute, unit.minutes)]
    .filter(Boolean)
    .join(unit.and)
  return { value: Math.round(seconds), text }
}

/** In metres per second. */
const speed = { highway: 30, street: 11 }

const secondsOf = ({ metres, highway }: Leg) => metres / (highway ? speed.highway : speed.street)
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** Encodes points as the web services do: differences in steps of 1e-5 degrees, five bits a character. */
export function encodePolyline(points: Point[]): string {
  let encoded = ''
  const write = (difference: number) => {
    let rest = difference < 0 ? ~(difference << 1) : difference << 1
    while (rest >= 0x20) {
      encoded += String.fromCharCode((0x20 | (rest & 0x1f)) + 63)
      rest >>= 5
    }
    encoded += String.fromCharCode(rest + 63)
  }
  let [lat, lng] = [0, 0]
  for (const point of points) {
    const next = [Math.round(point.lat * 1e5), Math.round(point.lng * 1e5)]
    write(next[0] - lat)
    write(next[1] - lng)
    ;[lat, lng] = next
  }
  return encoded
}

type Place = Point & { address: string }

/** A place given as "lat,lng", as "place_id:…" or in words. */
function findPlace(text: string, language: string | undefined): Place | undefined {
  const point = parsePoint(text)
  const id = /^place_id:(.+)/.exec(text)?.[1]
  const [found] = geocode({ latlng: point && text, place_id: id, address: text, language }).results
  if (!found) return point && { ...point, address: text }
  return { ...(point ?? found.geometry.location), address: found.formatted_address }
}

/** The points of a leg. Within a city it follows the streets; outside, off the highways, it is a straight line. */
function courseOf({ path, highway }: Leg): Point[] {
  const [from, to] = [path[0], path[path.length - 1]]
  const city = highway ? undefined : cityAt(from)
  return city && city === cityAt(to) && airDistance(from, to) > 400 ? streetPath(city, from, to) : path
}

const reachable = (place: Point) => countryAt(place) !== undefined

type DistanceQuery = { origins?: string; destinations?: string; language?: string; mode?: string }

export function distanceMatrix({ origins, destinations, language }: DistanceQuery): DistanceMatrixReply {
  const read = (list: string | undefined) =>
    (list ?? '')
      .split('|')
      .filter((text) => text.trim())
      .map((text) => findPlace(text.trim(), language))
  const [from, to] = [read(origins), read(destinations)]
  const answer = {
    origin_addresses: from.map((place) => place?.address ?? ''),
    destination_addresses: to.map((place) => place?.address ?? ''),
  }
  if (from.length === 0 || to.length === 0) {
    return {
      status: 'INVALID_REQUEST',
      ...answer,
      rows: [],
      error_message: "Missing the 'origins' or 'destinations' parameter.",
    }
  }
  const element = (origin: Place | undefined, destination: Place | undefined): DistanceElement => {
    if (!origin || !destination) return { status: 'NOT_FOUND' }
    if (!reachable(origin) || !reachable(destination)) return { status: 'ZERO_RESULTS' }
    const legs = findRoute(origin, destination)
    return {
      status: 'OK',
      distance: distanceText(sum(legs.map((leg) => leg.metres)), languageOf(language)),
      duration: durationText(sum(legs.map(secondsOf)), languageOf(language)),
    }
  }
  return {
    status: 'OK',
    ...answer,
    rows: from.map((origin) => ({ elements: to.map((destination) => element(origin, destination)) })),
  }
}

type DirectionsQuery = { origin?: string; destination?: string; waypoints?: string; language?: string }

export function directions({ origin, destination, waypoints, language }: DirectionsQuery): DirectionsReply {
  if (!origin?.trim() || !destination?.trim()) {
    return { status: 'INVALID_REQUEST', routes: [], error_message: "Missing the 'origin' or 'destination' parameter." }
  }
  const between = (waypoints ?? '')
    .split('|')
    .map((text) => text.replace(/^via:/, '').trim())
    .filter((text) => text && !text.startsWith('optimize:'))
  const found = [origin, ...between, destination].map((text) => findPlace(text.trim(), language))
  const stops = found.filter((place) => place !== undefined)
  if (stops.length < found.length) return { status: 'NOT_FOUND', routes: [] }
  if (!stops.every(reachable)) return { status: 'ZERO_RESULTS', routes: [] }

  const answered = languageOf(language)
  const course: Point[] = [stops[0]]
  const highways = new Map<string, number>()
  const legs = stops.slice(1).map((end, index) => {
    const start = stops[index]
    const stretches = findRoute(start, end)
    const steps = stretches.map((stretch): Step => {
      const path = courseOf(stretch)
      course.push(...path)
      const name = stretch.highway?.names[answered]
      if (name) highways.set(name, (highways.get(name) ?? 0) + stretch.metres)
      return {
        distance: distanceText(stretch.metres, answered),
        duration: durationText(secondsOf(stretch), answered),
        start_location: toLocation(path[0]),
        end_location: toLocation(path[path.length - 1]),
        html_instructions: name ?? end.address,
        polyline: { points: encodePolyline(path) },
        travel_mode: 'DRIVING',
      }
    })
    return {
      distance: distanceText(sum(stretches.map((stretch) => stretch.metres)), answered),
      duration: durationText(sum(stretches.map(secondsOf)), answered),
      start_address: start.address,
      end_address: end.address,
      start_location: toLocation(start),
      end_location: toLocation(end),
      steps,
    }
  })
  course.push(stops[stops.length - 1])
  const [lats, lngs] = [course.map((point) => point.lat), course.map((point) => point.lng)]
  const [summary = ''] = [...highways].sort((a, b) => b[1] - a[1])[0] ?? []
  return {
    status: 'OK',
    routes: [
      {
        summary,
        legs,
        overview_polyline: { points: encodePolyline(course) },
        waypoint_order: between.map((_, index) => index),
        bounds: {
          northeast: { lat: Math.max(...lats), lng: Math.max(...lngs) },
          southwest: { lat: Math.min(...lats), lng: Math.min(...lngs) },
        },
        copyrights: '',
        warnings: [],
      },
    ],
  }
}

const toLocation = ({ lat, lng }: Point): Point => ({ lat, lng })
