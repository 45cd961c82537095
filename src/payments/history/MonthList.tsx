import calendar from '#/assets/images/noMonths.png'
import type { ApiReply } from '#/core/client'
import type { StatementMonth } from '#/core/records'
import { useLoad } from '#/core/screen'
import { t, tText } from '#/core/translations'
import { LinkCard } from '#/payments/LinkCard'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

type MonthListProps = {
  ask: () => Promise<ApiReply<StatementMonth[]>>
  onOpen: (month: { name: string; dateObj: StatementMonth }) => void
}

/** What a month is called in a list, and over its pages. */
export const monthName = ({ monthName, year }: StatementMonth) => `${tText(monthName)} ${year}`

/** The months of which there is something to read. */
export function MonthList({ ask, onOpen }: MonthListProps) {
  const months = useLoad(ask)
  return (
    <Screen style={{ gap: 5 }}>
      <Loaded from={months}>
        {(list) =>
          list.length === 0 ? (
            <PageState
              picture={calendar}
              heading={t('Nothing_here_yet')}
              text={t('you_have_joined_recently_please_check_it_from_next_month')}
            />
          ) : (
            list.map((dateObj) => {
              const name = monthName(dateObj)
              return <LinkCard key={name} label={name} onPress={() => onOpen({ name, dateObj })} />
            })
          )
        }
      </Loaded>
    </Screen>
  )
}
