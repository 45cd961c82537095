import { useState } from 'react'
import monthlyContract from '#/assets/images/monthlyContract.png'
import { getState } from '#/core/store'
import { canStartMonthlyPlan } from '#/plans/plan'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'

/** The button to buy another plan. It is disabled for customers who may not buy one. */
export function NewPlanCard({ text, onPress }: { text: string; onPress: () => void }) {
  const [isAllowed] = useState(() => canStartMonthlyPlan(getState().profile ?? {}))
  return (
    <Card style={{ gap: 12, alignItems: 'center' }}>
      <Picture source={monthlyContract} width={160} height={96} />
      <FullButton text={text} disabled={!isAllowed} onPress={onPress} />
    </Card>
  )
}
