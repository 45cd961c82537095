import { companyApi } from '#/company/api'
import type { Section } from '#/core/days'
import { useOnFocus, useParams } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import type { WalletTransaction } from '#/payments/api'
import { FilterButton } from '#/payments/history/FilterButton'
import { NoTransactions } from '#/payments/history/NoTransactions'
import { keyOf, TransactionRow } from '#/payments/history/TransactionRow'
import type { TransactionFilter } from '#/payments/history/transactions'
import { withoutWallet } from '#/payments/loaders'
import { DayList } from '#/ui/list/DayList'
import { usePages } from '#/ui/list/usePages'
import { Screen } from '#/ui/Screen'

/** A company's payments and refunds of one month, by day. The list can be limited to one way of payment. */
export default function MonthlyTransactionScreen() {
  const { dateObj } = useParams('MonthlyTransactionScreen')
  const { registeredAs } = useProfile()
  const [{ transactions, transactionType }, set, now] = useScreenState({
    transactions: undefined as Section<WalletTransaction>[] | undefined,
    transactionType: 'all' as TransactionFilter,
  })

  const pages = usePages<WalletTransaction>({
    held: () => now().transactions,
    ask: (page) => {
      const { transactionType: paymentMode } = now()
      const question = { userID: customerID(), paymentMode, selectedMonthYear: dateObj, page }
      return withoutWallet(companyApi.paymentTransactionsOfSpecificMonthOfACompany(question), [])
    },
    take: (transactions) => set({ transactions }),
    dateOf: ({ date }) => date,
    idOf: keyOf,
  })
  useOnFocus(() => void (now().transactions || pages.onRefresh()))

  const choose = (filter: TransactionFilter) => {
    set({ transactionType: filter, transactions: undefined })
    void pages.onRefresh()
  }

  return (
    <Screen
      scrolls={false}
      title={t('Payment_Transactions')}
      headerEnd={<FilterButton filter={transactionType} onChoose={choose} hasCredit={registeredAs === 'company'} />}
    >
      <DayList
        {...pages}
        sections={transactions}
        keyOf={keyOf}
        renderRow={(transaction) => <TransactionRow isBrief transaction={transaction} filter={transactionType} />}
        empty={<NoTransactions />}
      />
    </Screen>
  )
}
