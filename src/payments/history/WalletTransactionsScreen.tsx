import { memo } from 'react'
import { groupByDay } from '#/core/days'
import { amountText } from '#/core/money'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { paymentsApi, type WalletTransaction } from '#/payments/api'
import { NoTransactions } from '#/payments/history/NoTransactions'
import { keyOf } from '#/payments/history/TransactionRow'
import { withoutWallet } from '#/payments/loaders'
import { Card } from '#/ui/Card'
import { Loaded } from '#/ui/Loaded'
import { DayList } from '#/ui/list/DayList'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** All payments into and out of the wallet by day, one line each. */
export default function WalletTransactionsScreen() {
  const transactions = useLoad(
    async () => {
      // Read at each request: a guest may sign in while another screen covers this one.
      const userID = signedInUser()
      return userID ? withoutWallet(paymentsApi.walletHistory({ userID }), []) : { success: [] }
    },
    { onReturn: true },
  )
  return (
    <Screen scrolls={false}>
      <Loaded from={transactions}>
        {(list) => (
          <DayList
            sections={groupByDay(list, ({ date }) => date)}
            keyOf={keyOf}
            renderRow={(transaction) => <WalletRow {...transaction} />}
            empty={<NoTransactions />}
            style={{ paddingBottom: 30 }}
          />
        )}
      </Loaded>
    </Screen>
  )
}

const WalletRow = memo(function WalletRow({ type, orderID = '', amount }: WalletTransaction) {
  const [label, color] = lineOf(type, orderID)
  return (
    <Card>
      <Row apart>
        <Text>{label}</Text>
        <Text variant="heading" font="bold" color={color}>
          {amountText(amount)}
        </Text>
      </Row>
    </Card>
  )
})

function lineOf(type: WalletTransaction['type'], orderID: string) {
  if (type === 'WALLET-TOPUP-BY-USER') return [t('Wallet_Recharge'), colors.PRIMARY_GREEN]
  if (type === 'WALLET-REFUND-BY-USER') return [t('Refund'), colors.ERROR]
  if (type === 'ORDER-PLACING') return [`${t('order_No')} ${orderID}`, colors.ERROR]
  if (type === 'ORDER-REFUND') return [`${t('order_No')} ${orderID}`, colors.PRIMARY_GREEN]
  return [t('Wallet_Transaction'), colors.DEFAULT_FONT_COLOR]
}
