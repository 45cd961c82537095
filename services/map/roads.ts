/** The highways between the cities, and the shortest route between any two points. */

import { airDistance, cityOf, type Names, type Point } from './places'
import { cityAt } from './streets'

type Highway = { number: string; names: Names; stops: Point[]; sections: Point[][]; winding: number }

type Stop = string | [lat: number, lng: number]

const toPoint = (stop: Stop): Point => {
  if (typeof stop !== 'string') return { lat: stop[0], lng: stop[1] }
  const { lat, lng } = cityOf(stop)
  return { lat, lng }
}

/** How much longer a road is than the line that is drawn through its stops, if not the usual 1.04 times. */
const winding: Record<string, number> = {
  'makkah-madinah': 1.26,
  'jeddah-asfan': 1.25,
  'taif-hada': 1.3,
  'taif-makkah': 1.12,
  'taif-abha': 1.4,
  'abha-darb': 1.4,
  'khamis-najran': 1.45,
  'qunfudhah-abha': 1.5,
  'madinah-tabuk': 1.22,
  'hail-tayma': 1.2,
  'madinah-yanbu': 1.25,
  'tabuk-duba': 1.3,
  'jeddah-yanbu': 1.01,
  'riyadh-dammam': 1.015,
  causeway: 1,
  'riyadh-ring': 1,
  'makkah-ring': 1,
  'madinah-ring': 1,
}

const pathLength = (points: Point[]) =>
  points.slice(1).reduce((metres, point, index) => metres + airDistance(points[index], point), 0)

/** The points of a road between its stops: a smooth curve. */
function courses(stops: Point[]): Point[][] {
  const isRing = stops[0].lat === stops[stops.length - 1].lat
  return stops.slice(1).map((to, index) => {
    const from = stops[index]
    const before = stops[index - 1] ?? (isRing ? stops[stops.length - 2] : from)
    const after = stops[index + 2] ?? (isRing ? stops[1] : to)
    const steps = Math.max(4, Math.ceil(airDistance(from, to) / 4000))
    return Array.from({ length: steps + 1 }, (_, step): Point => {
      const t = step / steps
      const spline = (p0: number, p1: number, p2: number, p3: number) =>
        p1 + (t / 2) * (p2 - p0 + t * (2 * p0 - 5 * p1 + 4 * p2 - p3 + t * (3 * (p1 - p2) + p3 - p0)))
      return {
        lat: spline(before.lat, from.lat, to.lat, after.lat),
        lng: spline(before.lng, from.lng, to.lng, after.lng),
      }
    })
  })
}

const highway = (id: string, number: string, en: string, ar: string, ur: string, ...places: Stop[]): Highway => {
  const stops = places.map(toPoint)
  return { number, names: { en, ar, ur }, stops, sections: courses(stops), winding: winding[id] ?? 1.04 }
}

// Junctions of several highways.
const asfan: Stop = [21.905, 39.352]
const khulays: Stop = [22.152, 39.385]
const badr: Stop = [23.782, 38.79]
const darb: Stop = [17.722, 42.252]
const sulayyil: Stop = [20.461, 45.578]
const khurais: Stop = [25.071, 48.182]
const abqaiq: Stop = [25.918, 49.64]
const nuayriyah: Stop = [27.471, 48.489]
const hulayfah: Stop = [26.005, 40.79]
const zalim: Stop = [22.716, 42.173]

// Where the highways leave the ring roads of the largest cities.
const riyadhNorth: Stop = [24.775, 46.655]
const riyadhEast: Stop = [24.792, 46.735]
const riyadhSouth: Stop = [24.605, 46.805]
const riyadhWest: Stop = [24.625, 46.61]
const jeddahNorth: Stop = [21.65, 39.222]
const jeddahSouth: Stop = [21.43, 39.262]
const makkahNorth: Stop = [21.458, 39.825]
const makkahEast: Stop = [21.425, 39.872]
const makkahWest: Stop = [21.412, 39.778]
const madinahNorth: Stop = [24.518, 39.605]
const madinahEast: Stop = [24.475, 39.667]
const madinahSouth: Stop = [24.423, 39.6]

// biome-ignore format: one highway a paragraph
export const highways: Highway[] = [
  highway('riyadh-ring', '500', 'Riyadh Ring Rd', 'الطريق الدائري بالرياض', 'ریاض رنگ روڈ',
    riyadhNorth, riyadhEast, [24.715, 46.79], riyadhSouth, [24.573, 46.72], riyadhWest, [24.73, 46.59], riyadhNorth),
  highway('makkah-ring', '300', 'Third Ring Rd', 'الطريق الدائري الثالث', 'تیسرا رنگ روڈ',
    makkahNorth, makkahEast, [21.385, 39.835], makkahWest, makkahNorth),
  highway('madinah-ring', '301', 'King Abdullah Rd', 'طريق الملك عبدالله', 'شاہ عبداللہ روڈ',
    madinahNorth, madinahEast, madinahSouth, [24.468, 39.553], madinahNorth),
  highway('riyadh-dammam', '40', 'Riyadh - Dammam Rd', 'طريق الرياض - الدمام', 'ریاض - دمام روڈ',
    riyadhEast, [24.83, 46.89], [24.92, 47.17], [25.1, 47.58], [25.3, 48.02], [25.49, 48.52], [25.63, 49.0], [25.78, 49.38], abqaiq, [26.09, 49.86], [26.27, 50.0], 'dammam'),
  highway('riyadh-taif', '40', 'Riyadh - Taif Rd', 'طريق الرياض - الطائف', 'ریاض - طائف روڈ',
    riyadhWest, [24.58, 46.53], [24.472, 46.268], [24.31, 45.93], [24.046, 45.266], [23.84, 44.83], [23.49, 44.39], [23.4, 43.72], [23.13, 43.05], zalim, [22.433, 41.758], [21.98, 41.16], [21.62, 40.68], [21.435, 40.49], 'taif'),
  highway('taif-makkah', '40', 'Taif - Makkah Rd', 'طريق الطائف - مكة المكرمة', 'طائف - مکہ روڈ',
    [21.435, 40.49], [21.63, 40.42], [21.6, 40.24], [21.54, 40.06], [21.46, 39.96], makkahEast),
  highway('taif-hada', '15', 'Al Hada Rd', 'طريق الهدا', 'الہدا روڈ',
    'taif', [21.33, 40.34], [21.362, 40.27], [21.352, 40.21], [21.33, 40.09], [21.36, 39.95], makkahEast),
  highway('makkah-jeddah', '40', 'Makkah - Jeddah Rd', 'طريق مكة المكرمة - جدة', 'مکہ - جدہ روڈ',
    makkahWest, [21.395, 39.68], [21.4, 39.58], [21.43, 39.42], jeddahSouth),
  highway('jeddah-asfan', '15', 'Jeddah - Madinah Rd', 'طريق جدة - المدينة المنورة', 'جدہ - مدینہ روڈ',
    jeddahSouth, [21.5, 39.247], [21.57, 39.232], jeddahNorth, [21.78, 39.25], asfan, khulays),
  highway('makkah-madinah', '15', 'Al Hijrah Rd', 'طريق الهجرة', 'ہجرہ روڈ',
    makkahNorth, [21.53, 39.76], [21.72, 39.6], [21.93, 39.45], khulays, [22.52, 39.47], [22.92, 39.38], [23.32, 39.38], [23.66, 39.42], [23.98, 39.35], [24.25, 39.47], madinahSouth),
  highway('jeddah-yanbu', '5', 'Red Sea Coast Rd', 'طريق الساحل', 'ساحلی روڈ',
    jeddahNorth, [21.74, 39.18], [21.87, 39.12], [22.05, 39.13], [22.28, 39.16], [22.52, 39.15], 'rabigh', [23.11, 38.87], [23.45, 38.72], badr, [23.9, 38.5], [24.0, 38.26], 'yanbu'),
  highway('yanbu-haql', '5', 'Northern Coast Rd', 'طريق الساحل الشمالي', 'شمالی ساحلی روڈ',
    'yanbu', [24.28, 38.03], [24.55, 37.72], [24.8, 37.45], 'umluj', [25.38, 37.17], [25.72, 36.92], [26.08, 36.62], 'wajh', [26.52, 36.33], [26.95, 36.08], 'duba', [27.58, 35.59], [27.8, 35.46], [27.92, 35.36], [28.12, 35.22], [28.455, 35.02], [28.85, 34.93], 'haql'),
  highway('madinah-yanbu', '60', 'Madinah - Yanbu Rd', 'طريق المدينة المنورة - ينبع', 'مدینہ - ینبع روڈ',
    madinahSouth, [24.32, 39.4], [24.1, 39.11], [23.96, 38.92], badr),
  highway('riyadh-qassim', '65', 'Riyadh - Qassim Rd', 'طريق الرياض - القصيم', 'ریاض - قصیم روڈ',
    riyadhNorth, [24.88, 46.55], [25.08, 46.26], [25.32, 45.94], [25.62, 45.62], 'majmaah', [26.03, 44.97], [26.17, 44.62], [26.24, 44.25], 'buraydah'),
  highway('qassim-hail', '65', 'Qassim - Hail Rd', 'طريق القصيم - حائل', 'قصیم - حائل روڈ',
    'buraydah', [26.53, 43.68], [26.8, 43.28], [27.02, 42.83], [27.2, 42.33], [27.37, 41.94], 'hail'),
  highway('hail-jawf', '65', 'Hail - Al Jawf Rd', 'طريق حائل - الجوف', 'حائل - الجوف روڈ',
    'hail', [27.79, 41.33], [28.01, 40.93], [28.55, 40.58], [29.15, 40.28], [29.62, 40.1], 'sakaka'),
  highway('qassim-madinah', '60', 'Qassim - Madinah Rd', 'طريق القصيم - المدينة المنورة', 'قصیم - مدینہ روڈ',
    'buraydah', 'unaizah', [25.96, 43.74], 'rass', [25.86, 42.9], [25.83, 42.18], [25.6, 41.42], [25.2, 40.92], [24.862, 40.505], [24.66, 40.02], madinahEast),
  highway('hail-madinah', '70', 'Hail - Madinah Rd', 'طريق حائل - المدينة المنورة', 'حائل - مدینہ روڈ',
    'hail', [27.13, 41.42], [26.57, 41.08], hulayfah, [25.42, 40.68], [24.862, 40.505]),
  highway('madinah-tabuk', '15', 'Madinah - Tabuk Rd', 'طريق المدينة المنورة - تبوك', 'مدینہ - تبوک روڈ',
    madinahNorth, [24.88, 39.46], [25.3, 39.36], 'khaybar', [26.15, 39.06], [26.72, 38.86], [27.2, 38.65], 'tayma', [27.87, 37.98], [28.08, 37.32], [28.28, 36.85], 'tabuk', [28.75, 36.42], [29.162, 36.08]),
  highway('ula', '375', 'AlUla Rd', 'طريق العلا', 'العلا روڈ',
    [26.15, 39.06], [26.28, 38.62], [26.42, 38.2], 'ula', [26.95, 37.98], [27.3, 38.25], 'tayma'),
  highway('ula-wajh', '328', 'AlUla - Al Wajh Rd', 'طريق العلا - الوجه', 'العلا - الوجہ روڈ',
    'ula', [26.52, 37.52], [26.36, 37.05], 'wajh'),
  highway('hail-tayma', '70', 'Hail - Tayma Rd', 'طريق حائل - تيماء', 'حائل - تیماء روڈ',
    'hail', [27.38, 41.2], [27.34, 40.5], [27.42, 39.75], [27.53, 39.1], 'tayma'),
  highway('tabuk-duba', '80', 'Tabuk - Duba Rd', 'طريق تبوك - ضباء', 'تبوک - ضباء روڈ',
    'tabuk', [28.1, 36.42], [27.8, 36.2], [27.58, 35.94], 'duba'),
  highway('tabuk-sharma', '8900', 'Tabuk - Sharma Rd', 'طريق تبوك - شرما', 'تبوک - شرما روڈ',
    'tabuk', [28.36, 36.1], [28.22, 35.65], [28.12, 35.22]),
  highway('tabuk-jawf', '80', 'Tabuk - Al Jawf Rd', 'طريق تبوك - الجوف', 'تبوک - الجوف روڈ',
    'tabuk', [28.41, 37.05], [28.4, 37.7], [28.78, 38.4], [29.28, 39.2], [29.812, 39.868], 'sakaka'),
  highway('jawf-qurayyat', '65', 'Al Jawf - Al Qurayyat Rd', 'طريق الجوف - القريات', 'الجوف - القریات روڈ',
    [29.812, 39.868], [30.12, 39.2], [30.5, 38.218], [30.95, 37.78], 'qurayyat', [31.49, 37.16]),
  highway('jawf-arar', '80', 'Al Jawf - Arar Rd', 'طريق الجوف - عرعر', 'الجوف - عرعر روڈ',
    'sakaka', [30.3, 40.42], [30.62, 40.75], 'arar'),
  highway('north', '85', 'Northern Borders Rd', 'طريق الشمال', 'شمالی سرحدی روڈ',
    'qurayyat', [31.53, 37.95], 'turaif', [31.45, 39.4], [31.27, 40.07], 'arar', [30.33, 42.25], [29.95, 42.95], 'rafha', [29.12, 44.4], [28.72, 45.22], 'hafar', [28.31, 46.13], [28.0, 47.2], [27.72, 47.95], nuayriyah, [27.21, 49.0], [27.03, 49.47], 'jubail'),
  highway('riyadh-hafar', '50', 'Majmaah - Hafar Al Batin Rd', 'طريق المجمعة - حفر الباطن', 'المجمعہ - حفر الباطن روڈ',
    'majmaah', [26.2, 45.32], [26.502, 45.34], [27.12, 45.52], [27.8, 45.72], 'hafar'),
  highway('zulfi', '535', 'Az Zulfi Rd', 'طريق الزلفي', 'الزلفی روڈ', [26.03, 44.97], 'zulfi', [26.29, 44.4], 'buraydah'),
  highway('dammam-khafji', '95', 'Dammam - Al Khafji Rd', 'طريق الدمام - الخفجي', 'دمام - الخفجی روڈ',
    'dammam', [26.565, 49.95], [26.76, 49.84], [26.93, 49.68], 'jubail', [27.16, 49.4], [27.42, 49.02], [27.78, 48.74], [28.12, 48.58], 'khafji', [28.53, 48.39]),
  highway('riyadh-airport', '551', 'Airport Rd', 'طريق المطار', 'ایئرپورٹ روڈ',
    riyadhEast, [24.85, 46.728], [24.91, 46.716], [24.9576, 46.6988]),
  highway('dammam-airport', '605', 'King Fahd Airport Rd', 'طريق مطار الملك فهد', 'شاہ فہد ایئرپورٹ روڈ',
    'dammam', [26.445, 49.97], [26.46, 49.87], [26.4712, 49.7979]),
  highway('qatif', '613', 'Al Qatif Rd', 'طريق القطيف', 'قطیف روڈ', 'qatif', [26.565, 49.95]),
  highway('dammam-khobar', '95', 'Dammam - Al Khobar Rd', 'طريق الدمام - الخبر', 'دمام - الخبر روڈ',
    'dammam', [26.37, 50.13], [26.33, 50.17], 'khobar', 'dhahran', [26.27, 50.0]),
  highway('causeway', '70', 'King Fahd Causeway', 'جسر الملك فهد', 'شاہ فہد کاز وے',
    'khobar', [26.22, 50.19], [26.182, 50.235], [26.181, 50.325], [26.205, 50.44], [26.212, 50.52], [26.223, 50.586]),
  highway('dammam-hofuf', '615', 'Dammam - Al Ahsa Rd', 'طريق الدمام - الأحساء', 'دمام - الاحساء روڈ',
    abqaiq, [25.73, 49.64], [25.55, 49.6], 'hofuf', [25.1, 49.72], [24.72, 50.2], [24.5, 50.62], [24.73, 50.78]),
  highway('hofuf-batha', '95', 'Al Batha Rd', 'طريق البطحاء', 'البطحاء روڈ', [24.72, 50.2], [24.42, 50.82], [24.13, 51.55]),
  highway('khurais', '522', 'Khurais Rd', 'طريق خريص', 'خریص روڈ',
    [24.715, 46.79], [24.77, 46.99], [24.86, 47.35], [24.99, 47.82], khurais, [25.2, 48.85], [25.32, 49.3], 'hofuf'),
  highway('riyadh-kharj', '65', 'Riyadh - Al Kharj Rd', 'طريق الرياض - الخرج', 'ریاض - الخرج روڈ',
    riyadhSouth, [24.5, 46.88], [24.38, 47.03], 'kharj', [23.92, 47.2], [23.6, 46.9], [23.15, 46.68], 'layla', [21.92, 46.58], [21.3, 46.18], sulayyil, [20.47, 45.2], 'dawasir'),
  highway('kharj-haradh', '10', 'Haradh Rd', 'طريق حرض', 'حرض روڈ',
    'kharj', [24.15, 48.1], [24.14, 49.065], [24.2, 49.9], [24.42, 50.82]),
  highway('riyadh-dawadimi', '505', 'Al Hijaz Rd', 'طريق الحجاز', 'الحجاز روڈ',
    [24.472, 46.268], [24.75, 45.85], [25.0, 45.5], 'shaqra', [24.88, 44.85], 'dawadimi', [24.2, 43.62], 'afif', [23.35, 42.6], zalim),
  highway('dawasir-khamis', '10', 'Wadi Ad Dawasir - Khamis Mushait Rd', 'طريق وادي الدواسر - خميس مشيط', 'وادی الدواسر - خمیس مشیط روڈ',
    'dawasir', [20.12, 44.32], [19.53, 43.52], [19.0, 43.15], [18.62, 42.93], 'khamis'),
  highway('sulayyil-najran', '177', 'Najran - As Sulayyil Rd', 'طريق نجران - السليل', 'نجران - السلیل روڈ',
    sulayyil, [19.7, 45.2], [18.85, 44.82], [18.1, 44.5], 'najran'),
  highway('khamis-najran', '15', 'Khamis Mushait - Najran Rd', 'طريق خميس مشيط - نجران', 'خمیس مشیط - نجران روڈ',
    'khamis', [18.09, 43.08], [17.86, 43.32], [17.662, 43.515], [17.61, 43.88], 'najran'),
  highway('najran-sharurah', '15', 'Najran - Sharurah Rd', 'طريق نجران - شرورة', 'نجران - شرورہ روڈ',
    'najran', [17.55, 44.85], [17.42, 45.6], [17.42, 46.4], 'sharurah'),
  highway('abha-khamis', '10', 'Abha - Khamis Mushait Rd', 'طريق أبها - خميس مشيط', 'ابہا - خمیس مشیط روڈ',
    'abha', [18.25, 42.6], 'khamis'),
  highway('abha-darb', '10', 'Abha - Ad Darb Rd', 'طريق أبها - الدرب', 'ابہا - الدرب روڈ',
    'abha', [18.13, 42.46], [18.02, 42.36], [17.88, 42.32], darb),
  highway('taif-abha', '15', 'Taif - Abha Rd', 'طريق الطائف - أبها', 'طائف - ابہا روڈ',
    'taif', [20.95, 40.62], [20.6, 40.95], [20.3, 41.25], 'bahah', [19.75, 41.72], [19.4, 41.95], [19.12, 42.13], [18.72, 42.23], [18.42, 42.4], 'abha'),
  highway('taif-bisha', '205', 'Taif - Bisha Rd', 'طريق الطائف - بيشة', 'طائف - بیشہ روڈ',
    'taif', [21.22, 41.02], [21.21, 41.63], [20.92, 42.2], [20.4, 42.52], 'bisha', [19.45, 42.72], [18.85, 42.72], 'khamis'),
  highway('bahah-bisha', '212', 'Al Bahah - Bisha Rd', 'طريق الباحة - بيشة', 'الباحہ - بیشہ روڈ',
    'bahah', [20.22, 41.68], [20.2, 42.15], 'bisha'),
  highway('jeddah-jazan', '5', 'Southern Coast Rd', 'طريق الساحل الجنوبي', 'جنوبی ساحلی روڈ',
    jeddahSouth, [21.3, 39.27], [21.12, 39.3], [20.72, 39.62], [20.15, 40.3], [19.6, 40.85], 'qunfudhah', [18.7, 41.35], [18.23, 41.58], [17.95, 41.92], darb, [17.4, 42.42], 'sabya', 'jazan'),
  highway('jazan-border', '5', 'At Tuwal Rd', 'طريق الطوال', 'الطوال روڈ',
    'jazan', [16.82, 42.78], [16.52, 42.97]),
  highway('qunfudhah-abha', '1', 'Muhayil Rd', 'طريق محايل', 'محایل روڈ',
    [18.7, 41.35], [18.56, 42.04], [18.38, 42.24], 'abha'),
]

type Link = { to: number; highway: Highway | null; metres: number; path: Point[] }

const nodes: Point[] = []
const links: Link[][] = []

const nodeAt = (point: Point) => {
  const known = nodes.findIndex((node) => node.lat === point.lat && node.lng === point.lng)
  if (known >= 0) return known
  links.push([])
  return nodes.push(point) - 1
}

type Section = { from: number; to: number; highway: Highway; path: Point[] }

const sections: Section[] = highways.flatMap((highway) =>
  highway.sections.map((path, index) => {
    const from = nodeAt(highway.stops[index])
    const to = nodeAt(highway.stops[index + 1])
    const metres = pathLength(path) * highway.winding
    links[from].push({ to, highway, metres, path })
    links[to].push({ to: from, highway, metres, path: [...path].reverse() })
    return { from, to, highway, path }
  }),
)

/** The point of a piece of road that is closest to another point. */
function closestOn(point: Point, from: Point, to: Point): Point {
  const narrow = Math.cos((point.lat * Math.PI) / 180) ** 2
  const [lat, lng] = [to.lat - from.lat, to.lng - from.lng]
  const along =
    ((point.lat - from.lat) * lat + (point.lng - from.lng) * lng * narrow) / (lat * lat + lng * lng * narrow)
  const share = Math.min(1, Math.max(0, along || 0))
  return { lat: from.lat + lat * share, lng: from.lng + lng * share }
}

/** A place where a highway is entered or left: on `section`, after its point number `index`. */
type Access = { point: Point; section: Section; index: number; metres: number }

/** The closest point of each highway within 30 km, or else of the nearest highway. The nearest comes first. */
function accesses(point: Point): Access[] {
  const closest = new Map<Highway, Access & { square: number }>()
  const narrow = Math.cos((point.lat * Math.PI) / 180) ** 2
  for (const section of sections) {
    for (let index = 0; index < section.path.length - 1; index++) {
      const onRoad = closestOn(point, section.path[index], section.path[index + 1])
      const square = (onRoad.lat - point.lat) ** 2 + (onRoad.lng - point.lng) ** 2 * narrow
      const known = closest.get(section.highway)
      if (!known || square < known.square) {
        closest.set(section.highway, { point: onRoad, section, index, square, metres: 0 })
      }
    }
  }
  const sorted = [...closest.values()].sort((a, b) => a.square - b.square)
  return sorted
    .map((access) => ({ ...access, metres: airDistance(point, access.point) }))
    .filter(({ metres }, index) => index === 0 || metres < 30000)
}

export function nearestHighway(point: Point): { highway: Highway; metres: number; point: Point } {
  const [{ section, metres, point: onRoad }] = accesses(point)
  return { highway: section.highway, metres, point: onRoad }
}

/** How much longer a way through streets is than the air line. */
const streetDetour = 1.3
/** Longest air line, in metres, between two points for a route without highways, unless both are in the same city. */
const streetsOnly = 45000

/** A stretch of one highway, or of streets where `highway` is null. */
export type Leg = { path: Point[]; metres: number; highway: Highway | null }

/** The shortest route by road; empty if both points are the same. */
export function findRoute(origin: Point, destination: Point): Leg[] {
  const start = nodes.length
  const end = start + 1
  let lastNode = end
  const extra = new Map<number, Link[]>()
  const connect = (from: number, to: number, highway: Highway | null, path: Point[]) => {
    const metres = highway ? pathLength(path) * highway.winding : airDistance(path[0], path[1]) * streetDetour
    const known = extra.get(from)
    if (known) known.push({ to, highway, metres, path })
    else extra.set(from, [{ to, highway, metres, path }])
  }

  const city = cityAt(origin)
  const withinCity = city !== undefined && city === cityAt(destination)
  if (withinCity || airDistance(origin, destination) < streetsOnly) connect(start, end, null, [origin, destination])
  const gates = (place: Point) => (withinCity ? [] : accesses(place))
  const entries = gates(origin).map((access) => ({ ...access, node: ++lastNode }))
  for (const { node, point, index, section } of entries) {
    connect(start, node, null, [origin, point])
    connect(node, section.from, section.highway, [point, ...section.path.slice(0, index + 1).reverse()])
    connect(node, section.to, section.highway, [point, ...section.path.slice(index + 1)])
  }
  for (const { point, index, section } of gates(destination)) {
    const node = ++lastNode
    connect(node, end, null, [point, destination])
    connect(section.from, node, section.highway, [...section.path.slice(0, index + 1), point])
    connect(section.to, node, section.highway, [...section.path.slice(index + 1).reverse(), point])
    for (const entry of entries) {
      if (entry.section !== section) continue
      const between =
        entry.index <= index
          ? section.path.slice(entry.index + 1, index + 1)
          : section.path.slice(index + 1, entry.index + 1).reverse()
      connect(entry.node, node, section.highway, [entry.point, ...between, point])
    }
  }

  const total = Array<number>(lastNode + 1).fill(Number.POSITIVE_INFINITY)
  const reachedBy: { from: number; link: Link }[] = []
  const open = new Set([start])
  total[start] = 0
  while (open.size > 0) {
    let current = -1
    for (const node of open) if (current < 0 || total[node] < total[current]) current = node
    if (current === end) break
    open.delete(current)
    for (const link of [...(links[current] ?? []), ...(extra.get(current) ?? [])]) {
      const metres = total[current] + link.metres
      if (metres >= total[link.to]) continue
      total[link.to] = metres
      reachedBy[link.to] = { from: current, link }
      open.add(link.to)
    }
  }

  const legs: Leg[] = []
  for (let node = end; node !== start; node = reachedBy[node].from) {
    const { highway, metres, path } = reachedBy[node].link
    if (metres < 1) continue
    const next = legs[0]
    if (next && next.highway === highway) {
      next.path = [...path, ...next.path.slice(1)]
      next.metres += metres
    } else {
      legs.unshift({ path, metres, highway })
    }
  }
  return legs
}
