import { StyleSheet, View } from 'react-native'
import { rounded, vatLabel } from '#/core/money'
import type { MonthlyPriceQuote } from '#/core/records'
import { t } from '#/core/translations'
import { type Fact, Facts } from '#/plans/Facts'
import { planPriceLines } from '#/plans/plan'
import { Card } from '#/ui/Card'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type PlanSummaryProps = {
  heading: string
  facts: Fact[]
  /** The number of trucks or trips. `unitLabel` names the price of one. */
  quantity: number
  unitLabel: string
  invoice: MonthlyPriceQuote
}

/** What the customer buys, and what it costs. */
export function PlanSummary({ heading, facts, quantity, unitLabel, invoice }: PlanSummaryProps) {
  const { one, subTotal } = planPriceLines(invoice, quantity)
  const prices: Fact[] = [
    [unitLabel, one],
    [t('QTY'), quantity],
    [t('Sub_Total'), subTotal],
    [vatLabel(invoice.vat), rounded(invoice.vatAmount)],
  ]
  return (
    <Card style={styles.card}>
      <Text variant="heading">{heading}</Text>
      <Facts facts={facts} />
      <View style={styles.line} />
      <Facts facts={prices} />
      <View style={styles.line} />
      <Row apart>
        <Text variant="heading">{t('Total_SR')}</Text>
        <Text variant="heading" color={colors.PRIMARY_GREEN}>
          {rounded(invoice.totalPrice)}
        </Text>
      </Row>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  line: { height: 1, backgroundColor: colors.LINE },
})
