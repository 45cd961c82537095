import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { useParams } from '#/core/navigation'
import { useProfile } from '#/core/store'

/** A company's orders that were completed in the month of a statement. */
export default function MonthlyOrdersListScreen() {
  const { dateObj } = useParams('MonthlyOrdersListScreen')
  const { userID = '' } = useProfile()
  const getCompletedOrderList = () =>
    companyApi.completedOrdersOfSpecificMonthOfACompany({ userID, selectedMonthYear: dateObj })
  return <MonthOrders isCompleted ask={getCompletedOrderList} />
}
