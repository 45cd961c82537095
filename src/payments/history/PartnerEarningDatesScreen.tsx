import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { paymentsApi } from '#/payments/api'
import { MonthList } from '#/payments/history/MonthList'

/** The months in which a partner has earned something. */
export default function PartnerEarningDatesScreen() {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  return (
    <MonthList
      ask={() => paymentsApi.monthsListOfAPartner({ userID })}
      onOpen={(month) => openRoute('PartnerEarningsScreen', month)}
    />
  )
}
