import { ContractCard } from '#/contracts/ContractCard'
import { PlansByDay } from '#/contracts/plan/PlansByDay'
import { useContracts } from '#/contracts/useContracts'

/** The customer's contracts by day: a scene beside his packages of trips. */
export default function MenuContractList() {
  const contracts = useContracts()
  return (
    <PlansByDay
      plans={contracts}
      keyOf={({ contractID }) => contractID}
      renderRow={(contract) => <ContractCard contract={contract} />}
    />
  )
}
