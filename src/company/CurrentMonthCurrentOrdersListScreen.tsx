import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { useProfile } from '#/core/store'

/** The orders of this month that are still on their way. */
export default function CurrentMonthCurrentOrdersListScreen() {
  const { userID = '' } = useProfile()
  const getCurrentOrderList = () => companyApi.currentOrdersOfCurrentMonthOfACompany({ userID })
  return <MonthOrders isCompleted={false} ask={getCurrentOrderList} />
}
