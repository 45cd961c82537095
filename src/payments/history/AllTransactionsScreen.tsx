import { useState } from 'react'
import { groupByDay } from '#/core/days'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { paymentsApi, type WalletTransaction } from '#/payments/api'
import { FilterButton } from '#/payments/history/FilterButton'
import { NoTransactions } from '#/payments/history/NoTransactions'
import { keyOf, TransactionRow } from '#/payments/history/TransactionRow'
import type { TransactionFilter } from '#/payments/history/transactions'
import { withoutWallet } from '#/payments/loaders'
import { Loaded } from '#/ui/Loaded'
import { DayList } from '#/ui/list/DayList'
import { Screen } from '#/ui/Screen'

/** All payments, top-ups and refunds of the customer by day, with a filter by the way to pay. */
export default function AllTransactionsScreen() {
  const [transactionType, setTransactionType] = useState<TransactionFilter>('all')

  const transactions = useLoad(
    async () => {
      // Read at each request: a guest may sign in while another screen covers this one.
      const userID = signedInUser()
      if (!userID) return { success: [] }
      return withoutWallet(paymentsApi.userTransactionsHistory({ userID, paymentMode: transactionType }), [])
    },
    { of: transactionType, onReturn: true },
  )

  const choose = (filter: TransactionFilter) => {
    if (filter === transactionType) void transactions.reload()
    else setTransactionType(filter)
  }

  return (
    <Screen
      scrolls={false}
      title={t('All_Transactions')}
      headerEnd={<FilterButton filter={transactionType} onChoose={choose} />}
    >
      <Loaded from={transactions}>
        {(list) => (
          <DayList
            sections={groupByDay(list, dateOf)}
            keyOf={keyOf}
            renderRow={(transaction) => <TransactionRow transaction={transaction} filter={transactionType} />}
            empty={<NoTransactions />}
            isLoading={transactions.isLoading}
            onRefresh={transactions.reload}
            style={{ paddingBottom: 100 }}
          />
        )}
      </Loaded>
    </Screen>
  )
}

const dateOf = ({ date }: WalletTransaction) => date
