import building from '#/assets/images/building.png'
import { ContractCard } from '#/contracts/ContractCard'
import { NewPlanCard } from '#/contracts/plan/NewPlanCard'
import { useContracts } from '#/contracts/useContracts'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { Waiting } from '#/ui/PageState'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'

/** The customer's contracts, where a new one leads as soon as it is paid. */
export default function MonthlyContractListScreen() {
  const openRoute = useOpenRoute()
  const { data, isLoading } = useContracts({ onFocus: true })
  return (
    <Screen
      title={t('Monthly_Contract')}
      headerEnd={<Picture source={building} width={32} height={32} />}
      style={{ gap: 12 }}
    >
      {isLoading ? (
        <Waiting />
      ) : (
        <>
          {data?.map((contract) => (
            <ContractCard key={contract.contractID} contract={contract} />
          ))}
          <NewPlanCard text={t('New_Contract')} onPress={() => openRoute('MonthlyContractMapScreen')} />
        </>
      )}
    </Screen>
  )
}
