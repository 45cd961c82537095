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

/** "November 2026", in the language of the app. */
export const monthName = ({ monthName, year }: StatementMonth) => [tText(monthName), year].join(' ')

/** A list of months that have a statement or earnings, each of which opens a page. */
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
