import { companyApi } from '#/company/api'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { MonthList } from '#/payments/history/MonthList'

/** The months for which a company has a statement. */
export default function AccountSummaryMonthsScreen() {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  return (
    <MonthList
      ask={() => companyApi.monthsListOfACompany({ userID })}
      onOpen={(month) => openRoute('MonthlyStatementScreen', month)}
    />
  )
}
