import { useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { paymentsApi } from '#/payments/api'
import { MonthList } from '#/payments/history/MonthList'

/** The months in which a partner has earned something. */
export default function PartnerEarningDatesScreen() {
  const openRoute = useOpenRoute()
  return (
    <MonthList
      ask={() => paymentsApi.monthsListOfAPartner({ userID: customerID() })}
      onOpen={(month) => openRoute('PartnerEarningsScreen', month)}
    />
  )
}
