import { useOpenRoute } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { useProfile } from '#/core/store'
import { t, tText } from '#/core/translations'
import { paymentsApi } from '#/payments/api'
import { LinkCard } from '#/payments/LinkCard'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** The months in which a partner has earned something. */
export default function PartnerEarningDatesScreen() {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  const months = useLoad(() => paymentsApi.monthsListOfAPartner({ userID }))
  return (
    <Screen style={{ gap: 5 }}>
      <Loaded from={months}>
        {(list) =>
          list.length === 0 ? (
            <PageState text={t('you_have_joined_recently_please_check_it_from_next_month')} />
          ) : (
            list.map((dateObj) => {
              const name = `${tText(dateObj.monthName)} ${dateObj.year}`
              return (
                <LinkCard
                  key={name}
                  label={name}
                  onPress={() => openRoute('PartnerEarningsScreen', { name, dateObj })}
                />
              )
            })
          )
        }
      </Loaded>
    </Screen>
  )
}
