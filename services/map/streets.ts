/**
 * The streets of a city: a slightly uneven grid around its centre, the same for maps, addresses and routes.
 * Street number 0 of each direction passes the centre; every fourth one is an avenue.
 */

import { chance } from './chance'
import { airDistance, type City, cities, type Names, nearest, type Point, places } from './places'

/** Metres east and north of the centre, turned with the grid. */
type Local = [x: number, y: number]

export const blockSize = 500
export const avenueEvery = 4

const radians = Math.PI / 180
const metresPerDegree = 111320

const turns = new Map(
  cities.map((city, index) => [
    city,
    {
      index,
      sin: Math.sin(city.lean * radians),
      cos: Math.cos(city.lean * radians),
      narrow: Math.cos(city.lat * radians),
    },
  ]),
)

const turnOf = (city: City) => turns.get(city) as { index: number; sin: number; cos: number; narrow: number }

export function toLocal(city: City, point: Point): Local {
  const { sin, cos, narrow } = turnOf(city)
  const east = (point.lng - city.lng) * metresPerDegree * narrow
  const north = (point.lat - city.lat) * metresPerDegree
  return [east * cos + north * sin, north * cos - east * sin]
}

export function toPoint(city: City, [x, y]: Local): Point {
  const { sin, cos, narrow } = turnOf(city)
  return {
    lat: city.lat + (y * cos + x * sin) / metresPerDegree,
    lng: city.lng + (x * cos - y * sin) / metresPerDegree / narrow,
  }
}

/** How many metres a street lies beside its line of the even grid. Avenues bend gently, other streets are less even. */
const swing = (seed: number, line: number, along: number) =>
  line % avenueEvery === 0
    ? 70 * Math.sin(along * 0.33 + seed + line * 1.7)
    : 70 * Math.sin(along * 0.33 + seed + line * 1.7) * 0.5 + (chance(line, along, seed) - 0.5) * 80

/** Where street number `i` (counted eastwards) crosses street number `j` (counted northwards). */
export function crossing(city: City, i: number, j: number): Local {
  const seed = turnOf(city).index * 2
  return [i * blockSize + swing(seed, i, j), j * blockSize + swing(seed + 1, j, i)]
}

/** Cities that are narrower from west to east: their width as a share of their length. */
const narrowness: Record<string, number> = {
  jeddah: 0.48,
  yanbu: 0.3,
  jubail: 0.45,
  jazan: 0.6,
  makkah: 0.8,
  rabigh: 0.6,
}

/** How far out a point of a city's grid lies: 0 at the centre, 1 at the furthest streets. */
export function shareOfReach(city: City, [x, y]: Local): number {
  return Math.hypot(x / (narrowness[city.id] ?? 1), y) / 1000 / city.radius
}

/** The city in whose built-up area a point lies. */
export function cityAt(point: Point): City | undefined {
  let found: City | undefined
  let least = 1
  for (const city of cities) {
    if (Math.abs(point.lat - city.lat) > 0.4 || Math.abs(point.lng - city.lng) > 0.4) continue
    const share = shareOfReach(city, toLocal(city, point))
    if (share < least) {
      least = share
      found = city
    }
  }
  return found
}

/** The direction of a street: "along" runs roughly from south to north, "across" from west to east. */
export type Turn = 'along' | 'across'

const road = (en: string, ar: string, ur: string): Names => ({ en: `${en} Rd`, ar: `طريق ${ar}`, ur: `${ur} روڈ` })
const street = (en: string, ar: string, ur: string): Names => ({ en: `${en} St`, ar: `شارع ${ar}`, ur: `شارع ${ur}` })

const kingFahd = road('King Fahd', 'الملك فهد', 'شاہ فہد')
const kingAbdulaziz = road('King Abdulaziz', 'الملك عبدالعزيز', 'شاہ عبدالعزیز')
const kingAbdullah = road('King Abdullah', 'الملك عبدالله', 'شاہ عبداللہ')
const kingKhalid = road('King Khalid', 'الملك خالد', 'شاہ خالد')
const kingFaisal = road('King Faisal', 'الملك فيصل', 'شاہ فیصل')
const kingSaud = road('King Saud', 'الملك سعود', 'شاہ سعود')
const kingSalman = road('King Salman', 'الملك سلمان', 'شاہ سلمان')
const princeMuhammad = street('Prince Muhammad Ibn Abd Al Aziz', 'الأمير محمد بن عبدالعزيز', 'شہزادہ محمد بن عبدالعزیز')
const princeSultan = road('Prince Sultan', 'الأمير سلطان', 'شہزادہ سلطان')
const abuBakr = road('Abu Bakr As Siddiq', 'أبو بكر الصديق', 'ابو بکر صدیق')
const umar = road('Umar Ibn Al Khattab', 'عمر بن الخطاب', 'عمر بن خطاب')
const uthman = road('Uthman Ibn Affan', 'عثمان بن عفان', 'عثمان بن عفان')

const usualAvenues = [
  kingFahd,
  kingAbdulaziz,
  kingFaisal,
  kingKhalid,
  kingAbdullah,
  princeSultan,
  abuBakr,
  umar,
  uthman,
  kingSaud,
  kingSalman,
  road('Ali Ibn Abi Talib', 'علي بن أبي طالب', 'علی بن ابی طالب'),
  road('Prince Nayef', 'الأمير نايف', 'شہزادہ نایف'),
  road('Khalid Ibn Al Walid', 'خالد بن الوليد', 'خالد بن ولید'),
  road('Salah Ad Din', 'صلاح الدين', 'صلاح الدین'),
  road('Omar Al Mukhtar', 'عمر المختار', 'عمر مختار'),
]

/** The true names of avenues, by number: 0 passes the centre, 1 is the next one east or north. */
const knownAvenues: Record<string, Record<Turn, Record<number, Names>>> = {
  riyadh: {
    along: {
      [-4]: road('Prince Turki Ibn Abdulaziz', 'الأمير تركي بن عبدالعزيز', 'شہزادہ ترکی بن عبدالعزیز'),
      [-2]: kingKhalid,
      [-1]: street('At Takhassusi', 'التخصصي', 'التخصصی'),
      0: kingFahd,
      1: kingAbdulaziz,
      2: uthman,
      3: abuBakr,
      4: road('Khalid Ibn Al Walid', 'خالد بن الوليد', 'خالد بن ولید'),
    },
    across: {
      [-2]: road('Makkah Al Mukarramah', 'مكة المكرمة', 'مکہ مکرمہ'),
      [-1]: princeMuhammad,
      0: road('Al Urubah', 'العروبة', 'العروبہ'),
      1: kingAbdullah,
      3: road('Imam Saud Ibn Abdulaziz', 'الإمام سعود بن عبدالعزيز', 'امام سعود بن عبدالعزیز'),
      4: road('Anas Ibn Malik', 'أنس بن مالك', 'انس بن مالک'),
      5: kingSalman,
    },
  },
  jeddah: {
    along: {
      [-2]: road('Corniche', 'الكورنيش', 'کورنیش'),
      [-1]: princeSultan,
      0: road('Al Madinah Al Munawarah', 'المدينة المنورة', 'مدینہ منورہ'),
      1: kingFahd,
    },
    across: {
      [-2]: road('Makkah Al Mukarramah', 'مكة المكرمة', 'مکہ مکرمہ'),
      [-1]: street('Falastin', 'فلسطين', 'فلسطین'),
      0: princeMuhammad,
      1: street('Ar Rawdah', 'الروضة', 'الروضہ'),
      2: street('Sari', 'صاري', 'ساری'),
      3: street('Hira', 'حراء', 'حراء'),
    },
  },
}

const streetNames = [
  street('Ibn Sina', 'ابن سينا', 'ابن سینا'),
  street('Al Farabi', 'الفارابي', 'الفارابی'),
  street('Al Khwarizmi', 'الخوارزمي', 'الخوارزمی'),
  street('Ibn Khaldun', 'ابن خلدون', 'ابن خلدون'),
  street('Al Idrisi', 'الإدريسي', 'الادریسی'),
  street('Ibn Battuta', 'ابن بطوطة', 'ابن بطوطہ'),
  street('Salman Al Farsi', 'سلمان الفارسي', 'سلمان فارسی'),
  street('Bilal Ibn Rabah', 'بلال بن رباح', 'بلال بن رباح'),
  street('Hassan Ibn Thabit', 'حسان بن ثابت', 'حسان بن ثابت'),
  street('Al Mutanabbi', 'المتنبي', 'المتنبی'),
  street('Abu Tammam', 'أبو تمام', 'ابو تمام'),
  street('Ibn Rushd', 'ابن رشد', 'ابن رشد'),
  street('Al Kindi', 'الكندي', 'الکندی'),
  street('Ibn An Nafis', 'ابن النفيس', 'ابن النفیس'),
  street('Al Bukhari', 'البخاري', 'البخاری'),
  street('At Tabari', 'الطبري', 'الطبری'),
  street('Ibn Kathir', 'ابن كثير', 'ابن کثیر'),
  street('Al Jahiz', 'الجاحظ', 'الجاحظ'),
  street('Sibawayh', 'سيبويه', 'سیبویہ'),
  street('Ibn Hisham', 'ابن هشام', 'ابن ہشام'),
  street('Az Zahrawi', 'الزهراوي', 'الزہراوی'),
  street('Al Biruni', 'البيروني', 'البیرونی'),
  street('Ibn Al Haytham', 'ابن الهيثم', 'ابن الہیثم'),
  street('Jarir', 'جرير', 'جریر'),
  street('Al Farazdaq', 'الفرزدق', 'الفرزدق'),
  street('Al Asmai', 'الأصمعي', 'الاصمعی'),
  street('Al Buhturi', 'البحتري', 'البحتری'),
  street('Ibn Zaydun', 'ابن زيدون', 'ابن زیدون'),
  street('Al Yarmuk', 'اليرموك', 'الیرموک'),
  street('Al Qadisiyah', 'القادسية', 'القادسیہ'),
  street('Ibn Majid', 'ابن ماجد', 'ابن ماجد'),
]

const wrap = (index: number, length: number) => ((index % length) + length) % length

function avenueName(city: City, turn: Turn, avenue: number): Names {
  const { index } = turnOf(city)
  const known = knownAvenues[city.id]?.[turn][avenue]
  return known ?? usualAvenues[wrap(avenue * 2 + (turn === 'along' ? 0 : 1) + index * 3, usualAvenues.length)]
}

/** The name of a street of the grid. Streets other than avenues change their name at every second avenue. */
export function streetName(city: City, turn: Turn, line: number, along: number): Names {
  if (line % avenueEvery === 0) return avenueName(city, turn, line / avenueEvery)
  const stretch = Math.floor(along / (avenueEvery * 2))
  return streetNames[
    Math.floor(chance(line, stretch, turnOf(city).index + (turn === 'along' ? 0 : 500)) * streetNames.length)
  ]
}

/** The avenues with true names, for the place search. */
export const namedAvenues = Object.entries(knownAvenues).flatMap(([id, turned]) => {
  const city = cities.find((candidate) => candidate.id === id) as City
  return (['along', 'across'] as const).flatMap((turn) =>
    Object.entries(turned[turn]).map(([avenue, names]) => {
      const line = Number(avenue) * avenueEvery
      return { names, city, ...toPoint(city, turn === 'along' ? crossing(city, line, 1) : crossing(city, 1, line)) }
    }),
  )
})

/** The street and house number of a point in a city. */
export function streetAt(city: City, point: Point): { names: Names; number: string } {
  const [x, y] = toLocal(city, point)
  const [i, j] = [Math.round(x / blockSize), Math.round(y / blockSize)]
  const beside = Math.abs(x - crossing(city, i, j)[0])
  const above = Math.abs(y - crossing(city, i, j)[1])
  const names = beside < above ? streetName(city, 'along', i, j) : streetName(city, 'across', j, i)
  const number = 2000 + Math.floor(chance(Math.round(x / 30), Math.round(y / 30), 1) * 7000)
  return { names, number: String(number) }
}

const district = (en: string, ar: string, ur: string): Names => ({ en, ar, ur })

const districtNames = [
  district('An Nuzhah', 'النزهة', 'النزہہ'),
  district('Al Khalidiyah', 'الخالدية', 'الخالدیہ'),
  district('As Salam', 'السلام', 'السلام'),
  district('Ar Rayyan', 'الريان', 'الریان'),
  district('An Nahdah', 'النهضة', 'النہضہ'),
  district('Al Muntazah', 'المنتزه', 'المنتزہ'),
  district('Al Yarmuk', 'اليرموك', 'الیرموک'),
  district('Ar Rabi', 'الربيع', 'الربیع'),
  district('Al Manar', 'المنار', 'المنار'),
  district('Al Iskan', 'الإسكان', 'الاسکان'),
  district('Al Qadisiyah', 'القادسية', 'القادسیہ'),
  district('Al Fayha', 'الفيحاء', 'الفیحاء'),
  district('Al Wahah', 'الواحة', 'الواحہ'),
  district('Ash Sharq', 'الشرق', 'الشرق'),
  district('Al Murjan', 'المرجان', 'المرجان'),
  district('Ar Rimal', 'الرمال', 'الرمال'),
  district('Al Khuzama', 'الخزامى', 'الخزامیٰ'),
  district('Al Basatin', 'البساتين', 'البساتین'),
  district('An Nada', 'الندى', 'الندیٰ'),
]

const quarterSize = blockSize * avenueEvery
const districts = places.filter(({ kind }) => kind === 'district')
const districtsOf = new Map(cities.map((city) => [city, districts.filter((place) => place.city === city)]))

/** The district of a point: a true one nearby, or else a made-up one, which is the area between four avenues. */
export function districtAt(city: City, point: Point): { names: Names; postalCode: string } {
  const [column, row] = toLocal(city, point).map((metres) => Math.floor(metres / quarterSize))
  const postalCode = String(city.postalCode + wrap(-10 * (column + row), 100))
  const known = nearest(point, districtsOf.get(city) ?? [])
  if (known && airDistance(known, point) < quarterSize * 1.1) return { names: known.names, postalCode }
  const names = districtNames[wrap(column * 5 + row * 7 + turnOf(city).index, districtNames.length)]
  return { names, postalCode }
}

/** Where a way from a point enters the street grid: on the nearest street from west to east. */
function entrance(city: City, point: Point) {
  const [x, y] = toLocal(city, point).map((metres) => metres / blockSize)
  const [row, left] = [Math.round(y), Math.floor(x)]
  const [a, b] = [crossing(city, left, row), crossing(city, left + 1, row)]
  const share = x - left
  return { x, row, onStreet: toPoint(city, [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share]) }
}

const range = (from: number, to: number) =>
  Array.from({ length: Math.abs(to - from) + 1 }, (_, index) => from + index * Math.sign(to - from))

/** The way through a city: along the nearest street to an avenue, and on it to the street next to the destination. */
export function streetPath(city: City, from: Point, to: Point): Point[] {
  const [start, end] = [entrance(city, from), entrance(city, to)]
  const avenue = Math.round((start.x + end.x) / 2 / avenueEvery) * avenueEvery
  const isOnTheWay = avenue > Math.min(start.x, end.x) && avenue < Math.max(start.x, end.x)
  const column = isOnTheWay ? avenue : Math.round(end.x)
  const nextTo = (x: number) => (column > x ? Math.ceil(x) : Math.floor(x))
  return [
    from,
    start.onStreet,
    ...range(nextTo(start.x), column).map((i) => toPoint(city, crossing(city, i, start.row))),
    ...range(start.row, end.row)
      .slice(1)
      .map((j) => toPoint(city, crossing(city, column, j))),
    ...range(column, nextTo(end.x))
      .slice(1)
      .map((i) => toPoint(city, crossing(city, i, end.row))),
    end.onStreet,
    to,
  ]
}
