import { contractsApi } from '#/contracts/api'
import { type MonthlyContract, same } from '#/core/records'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { socketEvents, useLiveEvents } from '#/notifications/liveEvents'

/** The status that a live event gives to its contract. A closed contract counts as completed. */
const statuses: Record<string, string> = {
  [socketEvents.CONTRACT_CANCELLED]: 'cancelled',
  [socketEvents.CONTRACT_CLOSED]: 'completed',
}

/** The customer's contracts. They are loaded again at each visit, and live events keep their status up to date. */
export function useContracts() {
  const contracts = useLoad(() => contractsApi.listOfMonthlyContracts({ userID: String(signedInUser()) }), {
    onReturn: true,
  })

  useLiveEvents((event, { userID, contractID }) => {
    if (!same(userID, signedInUser())) return
    if (event === socketEvents.CONTRACT_ASSIGNED) return void contracts.catchUp()
    const status = statuses[event]
    if (status) contracts.change((list) => withStatus(list, contractID, status))
  })
  return contracts
}

const withStatus = (contracts: MonthlyContract[], contractID: string | undefined, status: string) =>
  contracts.map((contract) => (same(contract.contractID, contractID) ? { ...contract, status } : contract))
