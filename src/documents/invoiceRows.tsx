import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { config } from '#/core/config'
import { amountText, rounded } from '#/core/money'
import { type TextKey, t } from '#/core/translations'
import { PaymentMode } from '#/orders/PaymentMode'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { Logo } from '#/ui/Logo'
import { nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, shadows } from '#/ui/theme'

/** The parts of an invoice, for truck orders and for shipments. Lines run from edge to edge of the card. */

export const InvoiceCard = ({ children }: { children: ReactNode }) => <Card style={styles.card}>{children}</Card>

export const TitleBand = ({ number }: { number: string }) => (
  <Row gap={0} style={[styles.row, styles.under]}>
    <Text font="medium" color={colors.HEADING} style={styles.first}>
      {t('Invoice_no')}
    </Text>
    <View style={styles.logo}>
      <Logo width={42} height={21} />
    </View>
    <Text ltr font="medium" color={colors.HEADING} align="end" style={styles.last}>
      {`# ${number}`}
    </Text>
  </Row>
)

type Cell = string | number | undefined

/** A row of the table: name, quantity and amount. */
export const TableRow = ({ cells: [name, quantity, amount] }: { cells: [Cell, Cell, Cell] }) => (
  <Row gap={0} style={styles.row}>
    <Text style={[styles.first, styles.words]}>{name}</Text>
    <Text align="center" style={styles.middle}>
      {rounded(quantity)}
    </Text>
    <Text font="medium" color={colors.HEADING} align="end" style={styles.last}>
      {rounded(amount)}
    </Text>
  </Row>
)

export const TableHead = ({ cells: [name, quantity, amount] }: { cells: [TextKey, TextKey, TextKey?] }) => (
  <Row gap={0} style={[styles.head, styles.under]}>
    <Text variant="label" style={styles.first}>
      {t(name)}
    </Text>
    <Text variant="label" align="center" style={styles.middle}>
      {t(quantity)}
    </Text>
    <Text variant="label" align="end" style={[styles.last, styles.words]}>
      {amount && t(amount)}
    </Text>
  </Row>
)

/** How the order was paid, and the amount. */
export const PaymentRows = ({ modes, amount }: { modes?: string[]; amount?: number }) => (
  <View style={styles.payment}>
    <Text variant="label">{t('Payment_Mode')}</Text>
    <Row apart>
      <PaymentMode modes={modes} separator="/" />
      <Text font="medium" color={colors.HEADING}>
        {rounded(amount)}
      </Text>
    </Row>
  </View>
)

export const Line = () => <View style={styles.line} />

export const TotalLine = ({ totalPrice }: { totalPrice: number }) => (
  <Text font="medium" color={colors.PRIMARY_GREEN} align="end" style={styles.total}>
    {`${t('Total')} ${amountText(totalPrice)}`}
  </Text>
)

export const SellerLine = ({ label }: { label: TextKey }) => (
  <Text variant="secondary" align="center" style={[styles.seller, styles.under]}>
    {`${t(label)}- ${config.SELLER_VAT_NUMBER}`}
  </Text>
)

export const CardTitle = ({ children, color }: { children: string; color?: string }) => (
  <Text variant="heading" color={color} style={[styles.title, styles.under]}>
    {children}
  </Text>
)

/** The refund for cancelled trucks or for a cancelled order. */
export const RefundLines = ({ amount }: { amount: number }) => (
  <>
    <Text font="medium" color={colors.HEADING} align="end" style={[styles.refund, styles.under]}>
      {`${t('Total_Refund_Amount')} - ${amountText(amount)}`}
    </Text>
    <Text variant="secondary" align="center" style={styles.seller}>
      {t('Note_Total_Refund_amount_included_VAT').trim()}
    </Text>
  </>
)

/** The button in the header that downloads the invoice. */
export const DownloadButton = ({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) => (
  <Touchable
    accessibilityLabel={nameOf('download')}
    accessibilityState={{ disabled: isBusy, busy: isBusy }}
    disabled={isBusy}
    hitSlop={8}
    onPress={onPress}
    style={styles.download}
  >
    {isBusy ? (
      <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
    ) : (
      <Icon name="arrow-downward" size={20} color={colors.PRIMARY_GREEN} />
    )}
  </Touchable>
)

/** The space between the edge of the card and its text. */
const inside = 24

const styles = StyleSheet.create({
  card: { padding: 0, paddingHorizontal: inside, overflow: 'hidden' },
  row: { minHeight: 36, paddingVertical: 6 },
  head: { minHeight: 36, paddingVertical: 4 },
  first: { flex: 1.5 },
  middle: { flex: 1 },
  last: { flex: 1.5 },
  logo: { flex: 1, alignItems: 'center' },
  words: { textTransform: 'capitalize' },
  under: { marginHorizontal: -inside, paddingHorizontal: inside, borderBottomWidth: 1, borderBottomColor: colors.LINE },
  line: { height: 1, marginHorizontal: -inside, backgroundColor: colors.LINE },
  payment: { gap: 4, paddingVertical: 8 },
  total: { paddingVertical: 12 },
  title: { paddingVertical: 12, marginBottom: 8 },
  refund: { marginTop: 6, paddingVertical: 12, borderTopWidth: 1, borderTopColor: colors.LINE },
  seller: { paddingVertical: 8 },
  download: { ...disc(32), backgroundColor: colors.WHITE_COLOR, boxShadow: shadows.raised },
})
