import building from '#/assets/images/building.png'
import { ContractCard } from '#/contracts/ContractCard'
import { useContracts } from '#/contracts/useContracts'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { PlanList } from '#/plans/PlanList'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'

/** The customer's monthly contracts. This list also opens after a new contract was paid. */
export default function MonthlyContractListScreen() {
  const openRoute = useOpenRoute()
  const contracts = useContracts()
  return (
    <Screen
      title={t('Monthly_Contract')}
      headerEnd={<Picture source={building} width={32} height={32} />}
      style={{ gap: 12 }}
    >
      <PlanList
        plans={contracts}
        renderPlan={(contract) => <ContractCard key={contract.contractID} contract={contract} />}
        newText={t('New_Contract')}
        onNew={() => openRoute('MonthlyContractMapScreen')}
      />
    </Screen>
  )
}
