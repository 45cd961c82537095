import { companyApi } from '#/company/api'
import { MonthOrders } from '#/company/MonthOrders'
import { useProfile } from '#/core/store'

/** A company's orders of this month that are not completed yet. */
export default function CurrentMonthCurrentOrdersListScreen() {
  const { userID = '' } = useProfile()
  const getCurrentOrderList = () => companyApi.currentOrdersOfCurrentMonthOfACompany({ userID })
  return <MonthOrders isCompleted={false} ask={getCurrentOrderList} />
}
