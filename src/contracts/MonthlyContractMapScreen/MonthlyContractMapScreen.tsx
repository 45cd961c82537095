import { useState } from 'react'
import { ContractMap } from '#/contracts/MonthlyContractMapScreen/ContractMap'
import { useRouteResult } from '#/core/navigation'
import { useStore } from '#/core/store'
import { UpdateNotice } from '#/home/UpdateNotice'

/** Rents trucks for whole months. Each new contract begins with an empty form. */
export default function MonthlyContractMapScreen() {
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  /** How many forms have begun here. */
  const [count, setCount] = useState(0)
  useRouteResult('MonthlyContractMapScreen', ['reload'], ({ reload }) => (reload || count === 0) && setCount(count + 1))
  if (isAppUpdate) return <UpdateNotice />
  return count > 0 && <ContractMap key={count} />
}
