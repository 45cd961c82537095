import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import wallet from '#/assets/images/noTransactions.png'
import type { ApiReply } from '#/core/client'
import { dateText, groupByDay } from '#/core/days'
import { amountText } from '#/core/money'
import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { type PartnerEarnings, paymentsApi } from '#/payments/api'
import { Card } from '#/ui/Card'
import { Loaded } from '#/ui/Loaded'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

type Earned = PartnerEarnings['listOfOrders'][number]

/** A partner's commission for one month: the total, and the amount for each order. */
export default function PartnerEarningsScreen() {
  const { dateObj } = useParams('PartnerEarningsScreen')

  const earnings = useLoad(async (): Promise<ApiReply<Partial<PartnerEarnings>>> => {
    const reply = await paymentsApi.getPartnerEarnings({ userID: customerID(), selectedMonthYear: dateObj })
    return reply.success ? reply : { success: {} }
  })

  return (
    <Screen scrolls={false}>
      <Loaded from={earnings}>
        {({ listOfOrders = [], ...total }) => (
          <DayList
            sections={groupByDay(listOfOrders, ({ date }) => date)}
            keyOf={({ orderID, date }) => `${orderID} ${date}`}
            renderRow={(order) => <EarnedRow {...order} />}
            header={listOfOrders.length > 0 ? <Total {...total} /> : undefined}
            empty={
              <PageState
                picture={wallet}
                heading={t('You_dont_have_any_transactions')}
                text={t('Your_commission_appears_here')}
              />
            }
            style={{ paddingBottom: 30 }}
          />
        )}
      </Loaded>
    </Screen>
  )
}

const Total = ({ amount, transactionID, date }: Partial<PartnerEarnings>) => (
  <Card style={styles.total}>
    <View style={styles.lines}>
      <Text variant="heading" style={styles.capitals}>
        {t('Total_commission_Earned')}
      </Text>
      {transactionID && (
        <Text variant="secondary">
          {t('Transactions_no')} {transactionID}
        </Text>
      )}
      {date && (
        <Text variant="secondary">
          {t('Date_and_Time')} {dateText(date, 'DD-MMM-YYYY - hA')}
        </Text>
      )}
    </View>
    <Text variant="amount">{amountText(amount)}</Text>
  </Card>
)

const EarnedRow = memo(function EarnedRow({ orderID = '', amount }: Earned) {
  return (
    <Card>
      <Row apart>
        <View style={styles.lines}>
          <Text variant="heading" style={styles.capitals}>
            {t('Received')}
          </Text>
          <Text variant="secondary">
            {t('order_No')} {orderID}
          </Text>
        </View>
        <Text variant="heading" font="bold" color={colors.PRIMARY_GREEN}>
          {amountText(amount)}
        </Text>
      </Row>
    </Card>
  )
})

const styles = StyleSheet.create({
  total: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: edge },
  lines: { flex: 1, gap: 2 },
  capitals: { textTransform: 'capitalize' },
})
