import type { Labour, LabourOption, LoadType, TruckSize, TruckType } from '#/core/records'
import { table } from '../books'

/** The trucks that can be booked, their loads, and the prices of workers. The pictures are in `media/catalogue`. */

/** A truck or a load may lack its Arabic and Urdu names: then the app shows the English one. */
type Names = [english: string, arabic?: string, urdu?: string]

const bodies = {
  regular: ['Regular', 'عادية', 'عام'],
  closed: ['Closed box', 'صندوق مغلق', 'بند باڈی'],
  open: ['Open box', 'صندوق مكشوف', 'کھلی باڈی'],
  sides: ['Drop sides', 'جوانب', 'سائیڈ باڈی'],
  refrigerator: ['Refrigerated', 'مبردة', 'ریفریجریٹڈ'],
  curtain: ['Curtain side'],
  flatbed: ['Flatbed', 'سطحة', 'فلیٹ بیڈ'],
  crane: ['With crane', 'مع ونش', 'کرین کے ساتھ'],
  tanker: ['Water tanker', 'صهريج ماء', 'پانی کا ٹینکر'],
  container: ['Container', 'حاوية', 'کنٹینر'],
} satisfies Record<string, Names>
type Body = keyof typeof bodies

const loads = {
  furniture: ['furniture', 'أثاث', 'فرنیچر'],
  electronics: ['electronics', 'إلكترونيات', 'الیکٹرانکس'],
  buildingMaterials: ['building materials', 'مواد بناء', 'تعمیراتی سامان'],
  cement: ['cement', 'أسمنت', 'سیمنٹ'],
  steel: ['steel', 'حديد', 'لوہا'],
  cables: ['cables', 'كابلات', 'کیبلز'],
  food: ['food', 'مواد غذائية', 'کھانے پینے کا سامان'],
  vegetables: ['vegetables and fruit', 'خضار وفواكه', 'سبزیاں اور پھل'],
  dates: ['dates', 'تمور', 'کھجوریں'],
  medicine: ['medicine', 'أدوية', 'ادویات'],
  paper: ['paper and cardboard', 'ورق وكرتون', 'کاغذ اور گتہ'],
  pallets: ['pallets', 'طبليات', 'پیلیٹس'],
  fodder: ['fodder', 'أعلاف', 'چارہ'],
  cattle: ['cattle', 'مواشي', 'مویشی'],
  cars: ['cars', 'سيارات', 'گاڑیاں'],
  mobileRooms: ['mobile rooms', 'غرف متنقلة', 'پورٹا کیبن'],
  scrap: ['scrap', 'سكراب', 'اسکریپ'],
  water: ['drinking water', 'مياه شرب', 'پینے کا پانی'],
  container: ['container', 'حاوية', 'کنٹینر'],
  others: ['others', 'أخرى', 'دیگر'],
} satisfies Record<string, Names>
type Load = keyof typeof loads

/** Loads that are priced by the piece, in riyals. The app asks for their number. */
const packetPrices: Partial<Record<Load, number>> = { pallets: 15 }

const loadsOf: Record<Body, Load[]> = {
  regular: ['furniture', 'electronics', 'buildingMaterials', 'food', 'dates', 'paper', 'pallets', 'others'],
  closed: ['furniture', 'electronics', 'paper', 'medicine', 'dates', 'pallets', 'others'],
  open: ['buildingMaterials', 'steel', 'fodder', 'cattle', 'scrap', 'others'],
  sides: ['buildingMaterials', 'cement', 'steel', 'fodder', 'pallets', 'others'],
  refrigerator: ['food', 'vegetables', 'dates', 'medicine', 'others'],
  curtain: ['furniture', 'electronics', 'food', 'paper', 'pallets', 'others'],
  flatbed: ['cars', 'steel', 'cables', 'mobileRooms', 'container', 'others'],
  crane: ['buildingMaterials', 'cement', 'steel', 'cables', 'mobileRooms', 'others'],
  tanker: ['water'],
  container: ['container'],
}

type Build = {
  picture: string
  names: Names
  label: string
  load: string
  size: string
  /** Minutes until such a truck can be at the pick-up point. */
  delay: number
  /** Length of its time slots in minutes. */
  timeGap: number
  bodies: Body[]
  /** The numbers of workers that can be booked with it. */
  workers: number[]
  allowedMonthlyContracts: boolean
  allowedMonthlyTrips: boolean
}

const light: Body[] = ['regular', 'closed', 'open', 'sides', 'refrigerator', 'curtain', 'flatbed', 'crane']

const builds: Build[] = [
  {
    picture: 'pickup',
    names: ['Pickup', 'ونيت', 'پک اپ'],
    label: 'pickUp',
    load: '1 t',
    size: '2.4 × 1.6 m',
    delay: 30,
    timeGap: 30,
    bodies: ['regular', 'closed', 'refrigerator'],
    workers: [1, 2],
    allowedMonthlyContracts: true,
    allowedMonthlyTrips: true,
  },
  {
    picture: 'dyna',
    names: ['Dyna', 'دينا', 'ڈائنا'],
    label: 'dyna',
    load: '4 t',
    size: '4.5 × 2 m',
    delay: 60,
    timeGap: 30,
    bodies: light,
    workers: [1, 2, 3],
    allowedMonthlyContracts: true,
    allowedMonthlyTrips: true,
  },
  {
    picture: 'dynaJumbo',
    names: ['Dyna Jumbo', 'دينا جامبو', 'ڈائنا جمبو'],
    label: 'dynaJumbo',
    load: '7 t',
    size: '6 × 2.2 m',
    delay: 60,
    timeGap: 30,
    bodies: light,
    workers: [2, 3, 4],
    allowedMonthlyContracts: true,
    allowedMonthlyTrips: true,
  },
  {
    picture: 'lorry',
    names: ['Lorry', 'لوري', 'لاری'],
    label: 'lorry',
    load: '12 t',
    size: '8 × 2.4 m',
    delay: 90,
    timeGap: 60,
    bodies: [...light, 'tanker', 'container'],
    workers: [2, 4],
    allowedMonthlyContracts: true,
    allowedMonthlyTrips: true,
  },
  {
    picture: 'trailer',
    names: ['Trailer', 'تريلا', 'ٹریلر'],
    label: 'trailer',
    load: '25 t',
    size: '13.6 × 2.5 m',
    delay: 120,
    timeGap: 60,
    bodies: [...light, 'tanker', 'container'],
    workers: [2, 4, 6],
    allowedMonthlyContracts: true,
    allowedMonthlyTrips: true,
  },
  {
    picture: 'lowbed',
    names: ['Lowbed'],
    label: 'lowbed',
    load: '40 t',
    size: '15 × 3 m',
    delay: 240,
    timeGap: 60,
    bodies: ['flatbed'],
    workers: [],
    allowedMonthlyContracts: false,
    allowedMonthlyTrips: false,
  },
]

/** Truck bodies for which no workers can be booked. */
const withoutWorkers: Body[] = ['crane', 'tanker', 'container']

const named = ([name, namear, nameurdu]: Names) => ({ name, namear, nameurdu })
const logo = (picture: string) => ({ logo: `/media/catalogue/truck-${picture}.png` })
const sizeID = (index: number) => `SIZE${index + 1}`
const typeID = (index: number, body: Body) => `TYPE${index + 1}-${body}`

const loadType = (load: Load): LoadType => {
  const [nameen, nameara, nameurd] = loads[load]
  return { label: load, nameen, nameara, nameurd, packetPrice: packetPrices[load] ?? 0 }
}

export const truckSizes = (): TruckSize[] =>
  builds.map((build, index) => ({
    id: sizeID(index),
    ...named(build.names),
    label: build.label,
    imagePaths: logo(build.picture),
    allowedMonthlyContracts: String(build.allowedMonthlyContracts),
    allowedMonthlyTrips: String(build.allowedMonthlyTrips),
    truckDetails: build.bodies.map(
      (body): TruckType => ({
        id: typeID(index, body),
        ...named(bodies[body]),
        label: body,
        imagePaths: logo(body === 'regular' || build.bodies.length === 1 ? build.picture : `${build.picture}-${body}`),
        maximumLoad: build.load,
        size: build.size,
        delay: build.delay,
        timeGap: build.timeGap,
        workingHours: build.label === 'trailer',
        allowedMonthlyContracts: String(build.allowedMonthlyContracts && !withoutWorkers.includes(body)),
        allowedMonthlyTrips: String(build.allowedMonthlyTrips && !withoutWorkers.includes(body)),
        loadTypeArray: loadsOf[body].map(loadType),
      }),
    ),
  }))

/** Price of one worker in riyals, if the goods stay in the same city or go to a different one. */
const workerPrices = { same: 75, different: 120 }

const numbers: Record<number, Names> = {
  1: ['One worker', 'عامل واحد', 'ایک مزدور'],
  2: ['Two workers', 'عاملان', 'دو مزدور'],
  3: ['Three workers', 'ثلاثة عمال', 'تین مزدور'],
  4: ['Four workers', 'أربعة عمال', 'چار مزدور'],
  6: ['Six workers', 'ستة عمال', 'چھ مزدور'],
}

export const workerOffers = (): Labour => ({
  // Old orders refer to their workers by these ids.
  oldData: Object.entries(numbers).map(([count, [eng, ar, urdu]]) => ({
    laborID: `LAB${count}`,
    noOfLabours: Number(count),
    price: Number(count) * workerPrices.same,
    eng,
    ar,
    urdu,
  })),
  newData: builds.flatMap((build, index) =>
    build.bodies
      .filter((body) => !withoutWorkers.includes(body))
      .flatMap((body) =>
        build.workers.flatMap((numberOfWorkers) =>
          (['same', 'different'] as const).map(
            (city): LabourOption => ({
              laborID: `WRK${index + 1}-${body}-${numberOfWorkers}-${city}`,
              truckSizeID: sizeID(index),
              truckTypeID: typeID(index, body),
              truckSize: build.names[0],
              truckType: bodies[body][0],
              status: 'active',
              numberOfWorkers,
              city,
              price: numberOfWorkers * workerPrices[city],
            }),
          ),
        ),
      ),
  ),
})

/** The same trucks as a table, made once for each instance of the services. */
export const catalogue = table(truckSizes)
