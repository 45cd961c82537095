import type { BoxSize } from '#/core/records'

/** What the express service carries, and when. Sizes, windows and trucks are the keys of their texts as well. */

/** The boxes, each with the most that it may measure. */
export const packetTypes: { value: BoxSize; length: string; width: string; height: string }[] = [
  { value: 'small', length: '50CM', width: '50CM', height: '30CM' },
  { value: 'medium', length: '70CM', width: '70CM', height: '50CM' },
  { value: 'large', length: '90CM', width: '90CM', height: '90CM' },
]

/** The hours in which a shipment is picked up, and delivered; orders name them by `value`. */
export const expressTimings = [
  {
    label: 'morning',
    value: '8:00 AM - 3:30 PM',
    valuear: '8:00 ص - 3:30 م',
    valueurdu: '8:00 صبح - 3:30 شام',
  },
  {
    label: 'evening',
    value: '3:45 PM - 11:00 PM',
    valuear: '3:45 م - 11:00 م',
    valueurdu: '3:45 شام - 11:00 شام',
  },
] as const
export type ExpressTiming = (typeof expressTimings)[number]

export const expressTrucks = ['normal', 'cold'] as const

export const NUM_OF_DAYS_TO_SHOW_PLACING_ORDER = 7
/** From the pick-up until the latest day of the delivery. */
export const NUM_OF_DAYS_TO_DELIVERY = 3
