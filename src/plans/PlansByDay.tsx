import type { ReactElement } from 'react'
import calendar from '#/assets/images/noMonths.png'
import { groupByDay } from '#/core/days'
import { type Loading, useRunning } from '#/core/screen'
import { t } from '#/core/translations'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

type PlansByDayProps<Plan> = {
  /** From `useLoad`. */
  plans: Loading<Plan[]>
  keyOf: (plan: Plan) => string
  renderRow: (plan: Plan) => ReactElement
}

/** Plans, grouped by the day on which they were bought. A reload only shows when the customer pulled the list down. */
export function PlansByDay<Plan extends { date: string }>({ plans, keyOf, renderRow }: PlansByDayProps<Plan>) {
  const [isPulled, track] = useRunning()
  return (
    <DayList
      sections={plans.data && groupByDay(plans.data, ({ date }) => date)}
      isLoading={plans.data ? isPulled : plans.isLoading}
      onRefresh={() => track(plans.reload())}
      keyOf={keyOf}
      renderRow={renderRow}
      empty={
        <PageState
          picture={calendar}
          heading={t('You_havent_placed_any_order')}
          text={t('What_you_book_by_the_month_appears_here')}
        />
      }
    />
  )
}
