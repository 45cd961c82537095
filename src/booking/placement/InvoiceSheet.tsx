import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { Helper } from '#/booking/choices/workers'
import { invoiceRows } from '#/booking/placement/invoice'
import type { InvoiceDetails } from '#/booking/placement/order'
import { amountText, discountText, rounded, sumText, vatLabel } from '#/core/money'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type InvoiceSheetProps = {
  open: boolean
  onClose: () => void
  /** Undefined until the order has its price. */
  invoice: InvoiceDetails | undefined
  helper: Helper | undefined
  truckCount: number
  /** The name of the truck type in the customer's language. */
  truckType: string
  /** Without it the price can only be read. */
  onConfirm?: () => void
}

/** Shows what the price of an order consists of. */
export const InvoiceSheet = ({ open, onClose, onConfirm, ...bill }: InvoiceSheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={t('Invoice')}
    footer={bill.invoice && onConfirm && <FullButton text={t('confirm')} onPress={onConfirm} />}
  >
    {bill.invoice ? (
      <Bill {...bill} invoice={bill.invoice} />
    ) : (
      <ActivityIndicator size="large" color={colors.PRIMARY_GREEN} style={{ height: 160 }} />
    )}
  </Sheet>
)

type BillProps = Pick<InvoiceSheetProps, 'helper' | 'truckCount' | 'truckType'> & { invoice: InvoiceDetails }

function Bill({ invoice, helper, truckCount, truckType }: BillProps) {
  const labour = useStore((state) => state.labour)
  const { truck, workers } = invoiceRows(invoice, helper, truckCount, labour)
  const { insuranceAmount, discount, vat, calculatedVatAmount, totalPrice } = invoice
  return (
    <View>
      <TableRow isHead cells={[t('Truck_Type'), t('price'), t('QTY'), t('Sub_Total').trim()]} />
      <TableRow cells={[truckType, truck.price, truck.quantity, truck.subTotal]} />
      {workers && <TableRow cells={[t('worker'), workers.price, workers.quantity, workers.subTotal]} />}
      <View style={styles.sums}>
        {insuranceAmount ? <Sum label={t('insurance_text')} amount={sumText(insuranceAmount)} /> : null}
        <Sum label={t('discount')} amount={discountText(discount)} />
        <Sum label={vatLabel(vat)} amount={rounded(calculatedVatAmount)} />
      </View>
      <Row apart style={styles.total}>
        <Text variant="heading">{t('Total')}</Text>
        <Text variant="amount">{amountText(totalPrice)}</Text>
      </Row>
    </View>
  )
}

type Cells = [name: string, price: string | number, quantity: string | number, subTotal: string | number]

const TableRow = ({ cells: [name, ...amounts], isHead = false }: { cells: Cells; isHead?: boolean }) => (
  <Row style={[styles.row, isHead && styles.head]}>
    <Text variant={isHead ? 'secondary' : 'body'} style={styles.name}>
      {name}
    </Text>
    {amounts.map((amount, column) => (
      <Text
        // biome-ignore lint/suspicious/noArrayIndexKey: the columns never change
        key={column}
        variant={isHead ? 'secondary' : 'body'}
        align="end"
        style={[column === 1 ? styles.quantity : styles.amount, isHead && styles.title]}
      >
        {rounded(amount)}
      </Text>
    ))}
  </Row>
)

const Sum = ({ label, amount }: { label: string; amount: string | number | undefined }) => (
  <Row apart>
    <Text style={{ textTransform: 'capitalize' }}>{label}</Text>
    <Text ltr>{amount}</Text>
  </Row>
)

const styles = StyleSheet.create({
  row: { minHeight: 44, borderBottomWidth: 1, borderBottomColor: colors.LINE },
  head: { minHeight: 32 },
  title: { textTransform: 'capitalize' },
  name: { flex: 1.6 },
  amount: { flex: 1 },
  quantity: { flex: 0.7 },
  sums: { gap: 10, paddingVertical: 16 },
  total: { paddingTop: 16, borderTopWidth: 1, borderTopColor: colors.LINE },
})
