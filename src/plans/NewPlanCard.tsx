import monthlyContract from '#/assets/images/monthlyContract.png'
import { canStartMonthlyPlan } from '#/core/rights'
import { useProfile } from '#/core/store'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'

/** The button to buy another plan. It is disabled for customers who may not buy one. */
export function NewPlanCard({ text, onPress }: { text: string; onPress: () => void }) {
  const isAllowed = canStartMonthlyPlan(useProfile())
  return (
    <Card style={{ gap: 12, alignItems: 'center' }}>
      <Picture source={monthlyContract} width={160} height={96} turns />
      <FullButton text={text} disabled={!isAllowed} onPress={onPress} />
    </Card>
  )
}
