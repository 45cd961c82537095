import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { customerID } from '#/core/session'

/** A company's orders that were completed this month. */
export default function CurrentMonthCompOrdersListScreen() {
  const getCompletedOrderList = () => companyApi.completedOrdersOfCurrentMonthOfACompany({ userID: customerID() })
  return <MonthOrders isCompleted ask={getCompletedOrderList} />
}
