import { ContractCard } from '#/contracts/ContractCard'
import { useContracts } from '#/contracts/useContracts'
import { PlansByDay } from '#/plans/PlansByDay'

/** The customer's monthly contracts, by day. */
export default function MenuContractList() {
  return (
    <PlansByDay
      plans={useContracts()}
      keyOf={({ contractID }) => contractID}
      renderRow={(contract) => <ContractCard contract={contract} />}
    />
  )
}
