import { StyleSheet, View } from 'react-native'
import { companyApi } from '#/company/api'
import { CreditPanel } from '#/company/CreditPanel'
import { showRefusal } from '#/core/DropDownHolder'
import { rounded } from '#/core/money'
import { useOpenRoute, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { monthName } from '#/payments/history/MonthList'
import { LinkCard } from '#/payments/LinkCard'
import { Card } from '#/ui/Card'
import { Loaded } from '#/ui/Loaded'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'

/** A company's statement of one month: its credit, its completed orders, and a link to its payments. */
export default function MonthlyStatementScreen() {
  const { dateObj } = useParams('MonthlyStatementScreen')
  const openRoute = useOpenRoute()
  const statement = useLoad(
    () => companyApi.accountSummaryOfSpecificMonthOfACompany({ userID: customerID(), selectedMonthYear: dateObj }),
    { onError: showRefusal },
  )
  const openOrders = () => openRoute('MonthlyOrdersListScreen', { name: monthName(dateObj), dateObj })

  return (
    <Screen style={{ gap: 12 }}>
      <Loaded from={statement}>
        {({ contractNumber, totalUsedCredits, creditLimit, completedOrdersCount, totalAmount }) => (
          <>
            <CreditPanel contractNumber={contractNumber} used={totalUsedCredits} limit={creditLimit} />
            <Text variant="heading" style={styles.heading}>
              {t('Current_Month')}
            </Text>
            <Row gap={12} style={{ alignItems: 'stretch' }}>
              <Touchable onPress={openOrders} style={{ flex: 1 }}>
                <Card style={styles.tile}>
                  <Text variant="amount">{completedOrdersCount}</Text>
                  <Text align="center">{t('Orders_Completed')}</Text>
                </Card>
              </Touchable>
              <View style={{ flex: 1 }}>
                <Card style={styles.tile}>
                  <Text variant="amount" align="center">
                    {rounded(totalAmount)} <Text variant="secondary">{t('SR')}</Text>
                  </Text>
                  <Text align="center">{t('Total_Amount')}</Text>
                </Card>
              </View>
            </Row>
            <Text variant="heading" style={styles.heading}>
              {t('Payment_Transactions')}
            </Text>
            <LinkCard
              label={t('Payment_Transactions')}
              onPress={() => openRoute('MonthlyTransactionScreen', { dateObj })}
            />
          </>
        )}
      </Loaded>
    </Screen>
  )
}

const styles = StyleSheet.create({
  heading: { marginTop: 8 },
  tile: { flex: 1, alignItems: 'center', gap: 4 },
})
