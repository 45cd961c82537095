import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { customerID } from '#/core/session'

/** A company's orders of this month that are not completed yet. */
export default function CurrentMonthCurrentOrdersListScreen() {
  const getCurrentOrderList = () => companyApi.currentOrdersOfCurrentMonthOfACompany({ userID: customerID() })
  return <MonthOrders isCompleted={false} ask={getCurrentOrderList} />
}
