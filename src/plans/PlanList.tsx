import type { ReactElement } from 'react'
import type { Loading } from '#/core/screen'
import { NewPlanCard } from '#/plans/NewPlanCard'
import { Loaded } from '#/ui/Loaded'

type PlanListProps<Plan> = {
  /** From `useLoad`. */
  plans: Loading<Plan[]>
  renderPlan: (plan: Plan) => ReactElement
  newText: string
  onNew: () => void
}

/** The plans that a customer has, and below them the way to another one. */
export const PlanList = <Plan,>({ plans, renderPlan, newText, onNew }: PlanListProps<Plan>) => (
  <>
    <Loaded from={plans}>{(list) => list.map(renderPlan)}</Loaded>
    {(plans.data || !plans.isLoading) && <NewPlanCard text={newText} onPress={onNew} />}
  </>
)
