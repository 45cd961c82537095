import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { useParams } from '#/core/navigation'
import { customerID } from '#/core/session'

/** A company's orders that were completed in the month of a statement. */
export default function MonthlyOrdersListScreen() {
  const { dateObj } = useParams('MonthlyOrdersListScreen')
  const getCompletedOrderList = () =>
    companyApi.completedOrdersOfSpecificMonthOfACompany({ userID: customerID(), selectedMonthYear: dateObj })
  return <MonthOrders isCompleted ask={getCompletedOrderList} />
}
