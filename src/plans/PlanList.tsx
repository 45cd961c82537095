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

/** The customer's plans, and below them the button to buy another one. */
export const PlanList = <Plan,>({ plans, renderPlan, newText, onNew }: PlanListProps<Plan>) => (
  <>
    <Loaded from={plans}>{(list) => list.map(renderPlan)}</Loaded>
    {(plans.data || !plans.isLoading) && <NewPlanCard text={newText} onPress={onNew} />}
  </>
)
