import { useState } from 'react'
import MenuContractList from '#/contracts/MenuContractList'
import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import ContractsListScreen from '#/trips/packages/ContractsListScreen'
import { Screen } from '#/ui/Screen'
import { SwipeTabs } from '#/ui/SwipeTabs'

/** A company's packages of trips and its monthly contracts, in two tabs. */
export default function TripsAndContractsScreen() {
  const [index, setIndex] = useState(useParams('TripsAndContractsScreen')?.index ?? 0)
  return (
    <Screen title={t('Contract_Trips')} scrolls={false}>
      <SwipeTabs
        index={index}
        onIndexChange={setIndex}
        tabs={[
          { title: t('Trips'), Scene: ContractsListScreen },
          { title: t('Monthly_Rentals'), Scene: MenuContractList },
        ]}
      />
    </Screen>
  )
}
