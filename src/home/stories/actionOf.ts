import type { StoryRecord } from '#/home/api'

const actions = {
  orders: { label: 'Book_Now', route: 'HomeScreen' },
  monthlyTrips: { label: 'Trips_package', route: 'MonthlyTripForm' },
  monthlyContracts: { label: 'Contract', route: 'MonthlyContractMapScreen' },
} as const

/** Where a story leads; general ones only tell. */
export const actionOf = ({ category }: StoryRecord) => (category === 'general' ? undefined : actions[category])
