import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { dateText } from '#/core/days'
import { amountText } from '#/core/money'
import { type TextKey, t } from '#/core/translations'
import type { WalletTransaction } from '#/payments/api'
import { paymentGateways, type TransactionFilter, type TransactionType } from '#/payments/history/transactions'
import { Card } from '#/ui/Card'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type Appearance = {
  title?: TextKey
  text?: TextKey
  /** Adds the order's number to the title and the text. */
  isOrder?: boolean
  color: string
}

const { PRIMARY_GREEN, ERROR, DEFAULT_FONT_COLOR } = colors
const paidOrder: Appearance = { title: 'order_No', text: 'Amount_paid_to_place_order', isOrder: true, color: ERROR }

/** How each type of transaction is shown. Amounts that the customer has received are green, paid ones are red. */
const appearances: { [Type in TransactionType]?: Appearance } = {
  'WALLET-TOPUP-BY-USER': { title: 'Wallet_Recharge', text: 'Amount_added_to_wallet', color: ERROR },
  'ADMIN-CLEARING-PARTNER-PAYMENTS': {
    title: 'commission_earned',
    text: 'Amount_added_for_the_commission_you_have_earned',
    color: PRIMARY_GREEN,
  },
  'COMPANY-PAYING-USED-CREDIT': { title: 'Paid_used_credit', text: 'Amount_paid_for_the_used_credit', color: ERROR },
  'ORDER-PLACING': paidOrder,
  'CARD-DEDUCTION-PLACING-ORDER': paidOrder,
  'STC-DEDUCTION-PLACING-ORDER': paidOrder,
  'APPLE-DEDUCTION-PLACING-ORDER': paidOrder,
  'ORDER-REFUND': {
    title: 'order_No',
    text: 'Amount_refunded_for_cancellation_of_order',
    isOrder: true,
    color: PRIMARY_GREEN,
  },
  'WALLET-REFUND-BY-USER': { color: PRIMARY_GREEN },
}

/** Tells transactions apart. A refund to card and wallet is two of them, of one moment, which may lack their ids. */
export const keyOf = (transaction: WalletTransaction) => JSON.stringify(transaction)

type TransactionRowProps = {
  transaction: WalletTransaction
  /** The filter of the list. A top-up is money received only if the list shows the wallet; else it is a payment. */
  filter: TransactionFilter
  /** For monthly statements: shows the time without minutes, and no explaining text. */
  isBrief?: boolean
}

export const TransactionRow = memo(function TransactionRow({
  transaction,
  filter,
  isBrief = false,
}: TransactionRowProps) {
  const { type, amount, transactionID, orderID = '', date, gateway } = transaction
  const { title, text, isOrder, color } = appearances[type] ?? { color: DEFAULT_FONT_COLOR }
  const isTopUpOfWallet = type === 'WALLET-TOPUP-BY-USER' && filter === 'wallet'
  const line = (key: TextKey) => (isOrder ? `${t(key)} ${orderID}` : t(key))
  const number = transactionID && (
    <Text variant="secondary">
      {t('Transactions_no')} {transactionID}
    </Text>
  )
  return (
    <Card style={styles.lines}>
      <Row apart>
        <View style={{ flex: 1 }}>{title ? <Text variant="heading">{line(title)}</Text> : number}</View>
        <Text variant="heading" font="bold" color={isTopUpOfWallet ? PRIMARY_GREEN : color}>
          {amountText(amount)}
        </Text>
      </Row>
      {title && number}
      <Text variant="secondary">
        {t('Date_and_Time')} {dateText(date, isBrief ? 'DD-MM-YYYY hA' : 'DD-MM-YYYY hh:mm:ss A')}
      </Text>
      <Text variant="secondary">
        {t('Gateway')}:{'\u00a0'}
        {gateway && paymentGateways[gateway] && t(paymentGateways[gateway])}
      </Text>
      {text && !isBrief && <Text variant="secondary">{line(text)}</Text>}
    </Card>
  )
})

const styles = StyleSheet.create({
  lines: { gap: 2 },
})
