import type { StoryRecord } from '#/home/api'

const actions = {
  orders: { label: 'Book_Now', route: 'HomeScreen' },
  monthlyTrips: { label: 'Trips_package', route: 'MonthlyTripForm' },
  monthlyContracts: { label: 'Contract', route: 'MonthlyContractMapScreen' },
} as const

/** The page that a story leads to. A general story leads nowhere. */
export const actionOf = ({ category }: StoryRecord) => (category === 'general' ? undefined : actions[category])
