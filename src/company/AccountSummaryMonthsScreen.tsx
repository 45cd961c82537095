import { companyApi } from '#/company/api'
import { useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { MonthList } from '#/payments/history/MonthList'

/** The months for which a company has a statement. */
export default function AccountSummaryMonthsScreen() {
  const openRoute = useOpenRoute()
  return (
    <MonthList
      ask={() => companyApi.monthsListOfACompany({ userID: customerID() })}
      onOpen={(month) => openRoute('MonthlyStatementScreen', month)}
    />
  )
}
