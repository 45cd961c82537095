import { contractsApi } from '#/contracts/api'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { useLiveEvents } from '#/notifications/liveEvents'

/** The customer's contracts. They are loaded again at each visit, and after live events about contracts. */
export function useContracts() {
  const contracts = useLoad(() => contractsApi.listOfMonthlyContracts({ userID: String(signedInUser()) }), {
    onReturn: true,
  })
  useLiveEvents((event) => void (event.startsWith('CONTRACT_') && contracts.catchUp()))
  return contracts
}
