import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { labelled } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import type { MonthlyContract } from '#/core/records'
import { t, tText } from '#/core/translations'
import { PlanCard } from '#/plans/PlanCard'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

export const ContractCard = memo(function ContractCard({ contract }: { contract: MonthlyContract }) {
  const openRoute = useOpenRoute()
  const { contractID, status } = contract
  return (
    <PlanCard
      title={labelled(t('Contract_NO'), contractID)}
      plan={contract}
      start={contract.contractStartDate}
      end={contract.contractEndDate}
      onPress={() => openRoute('ContractDetailsScreen', { contractID, contractDetails: contract })}
      status={
        <View style={styles.status}>
          <Text variant="label" style={{ textTransform: 'capitalize' }}>
            {tText(status)}
          </Text>
        </View>
      }
    />
  )
})

const styles = StyleSheet.create({
  status: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: colors.MUTED_COLOR,
    borderRadius: radii.card,
  },
})
