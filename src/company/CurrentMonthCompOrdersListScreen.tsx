import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { useProfile } from '#/core/store'

/** A company's orders that were completed this month. */
export default function CurrentMonthCompOrdersListScreen() {
  const { userID = '' } = useProfile()
  const getCompletedOrderList = () => companyApi.completedOrdersOfCurrentMonthOfACompany({ userID })
  return <MonthOrders isCompleted ask={getCompletedOrderList} />
}
