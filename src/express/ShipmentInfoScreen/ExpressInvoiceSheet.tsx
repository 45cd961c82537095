import { StyleSheet, View } from 'react-native'
import { amountText, discountText, rounded, sumText, vatLabel } from '#/core/money'
import type { BoxSize, PriceDetails } from '#/core/records'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type ExpressInvoiceSheetProps = {
  open: boolean
  onClose: () => void
  price: PriceDetails | undefined
  onPay: () => void
}

/** Shows what the price of a shipment consists of. */
export const ExpressInvoiceSheet = ({ open, onClose, price, onPay }: ExpressInvoiceSheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={t('express_payment')}
    footer={<FullButton text={t('Pay_now')} onPress={onPay} />}
  >
    {price && <Bill {...price} />}
  </Sheet>
)

function Bill(price: PriceDetails) {
  const { eachSizeParams, basePrice, commissionOnPackets, insuranceAmount, discountOnPackets, vat, vatAmount } = price
  return (
    <View style={styles.rows}>
      <Line label={t('Size')} value={t('QTY')} isHead />
      {Object.entries(eachSizeParams ?? {}).map(([size, { quantity }]) => (
        <Line key={size} label={t(`${size as BoxSize}_box`)} value={quantity} />
      ))}
      <View style={styles.sums}>
        <Line label={t('Sub_Total').trim()} value={sumText(basePrice, commissionOnPackets)} />
        <Line label={t('insurance_text')} value={insuranceAmount} />
        <Line label={t('discount')} value={discountText(discountOnPackets)} />
        <Line label={vatLabel(vat)} value={vatAmount} />
      </View>
      <Text variant="amount" align="end">
        {t('Total')} {amountText(price.totalPrice)}
      </Text>
    </View>
  )
}

const Line = ({ label, value, isHead }: { label: string; value: string | number; isHead?: boolean }) => (
  <Row apart>
    <Text variant={isHead ? 'hint' : 'body'} style={styles.label}>
      {label}
    </Text>
    <Text variant={isHead ? 'hint' : 'body'} color={isHead ? undefined : colors.HEADING} ltr>
      {rounded(value)}
    </Text>
  </Row>
)

const styles = StyleSheet.create({
  rows: { gap: 12 },
  label: { textTransform: 'capitalize' },
  sums: { gap: 12, paddingVertical: 12, borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.LINE },
})
