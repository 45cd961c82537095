import type { ReactElement } from 'react'
import type { Loading } from '#/core/screen'
import { NewPlanCard } from '#/plans/NewPlanCard'
import { Failed, Waiting } from '#/ui/PageState'

type PlanListProps<Plan> = {
  /** From `useLoad`. */
  plans: Loading<Plan[]>
  renderPlan: (plan: Plan) => ReactElement
  newText: string
  onNew: () => void
}

/** The customer's plans, and below them the button to buy another one. */
export function PlanList<Plan>({ plans, renderPlan, newText, onNew }: PlanListProps<Plan>) {
  if (!plans.data && plans.isLoading) return <Waiting />
  return (
    <>
      {plans.data ? plans.data.map(renderPlan) : <Failed onRetry={() => void plans.reload()} />}
      <NewPlanCard text={newText} onPress={onNew} />
    </>
  )
}
