import { useState } from 'react'
import { ContractMap } from '#/contracts/MonthlyContractMapScreen/ContractMap'
import { useRouteResult } from '#/core/navigation'
import { useStore } from '#/core/store'
import { UpdateNotice } from '#/home/UpdateNotice'

/** Rents trucks for whole months. After a payment, the form begins anew. */
export default function MonthlyContractMapScreen() {
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const [count, setCount] = useState(0)
  useRouteResult('MonthlyContractMapScreen', ['reload'], ({ reload }) => reload && setCount(count + 1))
  return isAppUpdate ? <UpdateNotice /> : <ContractMap key={count} />
}
