import type { BoxSize } from '#/core/records'

/** What the express service offers. Sizes, time windows and trucks are also the keys of their texts. */

/** The sizes of boxes with their largest measures. */
export const packetTypes: { value: BoxSize; length: string; width: string; height: string }[] = [
  { value: 'small', length: '50CM', width: '50CM', height: '30CM' },
  { value: 'medium', length: '70CM', width: '70CM', height: '50CM' },
  { value: 'large', length: '90CM', width: '90CM', height: '90CM' },
]

/** The time windows for pick-ups and deliveries. Orders store the `value`. */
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
/** How many days after the pick-up the boxes arrive at the latest. */
export const NUM_OF_DAYS_TO_DELIVERY = 3
