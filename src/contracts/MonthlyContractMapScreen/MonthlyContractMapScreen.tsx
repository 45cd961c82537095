import { useState } from 'react'
import { ContractMap } from '#/contracts/MonthlyContractMapScreen/ContractMap'
import { useRouteResult } from '#/core/navigation'
import { UpdateNotice, useIsAppUpdate } from '#/home/UpdateNotice'

/** Rents trucks for whole months. After a paid contract the form is empty again. */
export default function MonthlyContractMapScreen() {
  const isAppUpdate = useIsAppUpdate()
  const [paidCount, setPaidCount] = useState(0)
  useRouteResult('MonthlyContractMapScreen', ['reload'], ({ reload }) => reload && setPaidCount(paidCount + 1))
  return isAppUpdate ? <UpdateNotice /> : <ContractMap key={paidCount} />
}
