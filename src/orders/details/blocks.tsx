import { StyleSheet, View } from 'react-native'
import invoice from '#/assets/images/invoice.png'
import labour from '#/assets/images/labour.png'
import labours from '#/assets/images/labours.png'
import { useLabour } from '#/booking/choices/useLabour'
import { noOfLabours, workerLines } from '#/booking/choices/workers'
import { localized, orderText } from '#/core/language'
import { amountText } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import { type OrderRecord, same } from '#/core/records'
import { t, tText } from '#/core/translations'
import { hasWorkers, workersOf } from '#/documents/amounts'
import { startChatToZOHOSalesSupport } from '#/home/supportChat'
import { Divider, PickupLine, RouteLines } from '#/orders/OrderCard'
import { PaymentMode } from '#/orders/PaymentMode'
import { TruckPopover } from '#/orders/TruckPopover'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

/** The blocks of an order's page. Each page chooses the ones that it needs. */

export const RouteBlock = ({ order }: { order: OrderRecord }) => (
  <Card>
    <RouteLines {...order} />
  </Card>
)

type InvoiceLinkProps = {
  order: OrderRecord
  /** Whether the invoice can be saved. By default it can once the order is completed. */
  canSave?: boolean
}

export function InvoiceLink({ order, canSave = !!order.completedDate }: InvoiceLinkProps) {
  const openRoute = useOpenRoute()
  const { invoiceID, orderID, completedDate } = order
  const options = canSave ? { completedDate } : { noDownload: true as const }
  const isExpress = order.type === 'packet'
  const label = t(isExpress ? 'Invoice' : 'View_Invoice')
  const openInvoice = () => {
    if (isExpress) openRoute('ExpressInvoiceScreen', { invoiceID: invoiceID ?? '', ...options })
    else openRoute('InvoiceScreen', { invoiceID: { invoiceID, orderID }, ...options })
  }
  return (
    <Touchable onPress={openInvoice} style={styles.link}>
      <Picture source={invoice} width={20} height={20} />
      <Text color={colors.PRIMARY_GREEN} style={{ flex: 1 }}>
        {label}
      </Text>
      <Text font="medium" color={colors.HEADING}>
        {amountText(order.price)}
      </Text>
    </Touchable>
  )
}

/** The name of the truck, and the number of trucks. */
export const TruckLine = ({ order }: { order: OrderRecord }) => (
  <Row gap={0}>
    <Picture source={order.logo} turns width={58} height={26} />
    <Text color={colors.HEADING} style={{ paddingStart: 8 }}>
      {orderText(order, 'truckType')}
    </Text>
    <TruckPopover orderID={order.orderID} names={order} />
    <View style={{ flex: 1 }} />
    <Text variant="label">
      {t('QTY')}&nbsp;{order.trucksCount}
    </Text>
  </Row>
)

type TruckCardProps = {
  order: OrderRecord
  /** By default the payment of a trip is left out: the customer has paid for the package. */
  hasPayment?: boolean
}

/** The pick-up time, the truck and the payment. */
export const TruckCard = ({ order, hasPayment = !order.tripID }: TruckCardProps) => (
  <Card style={{ gap: 8 }}>
    <PickupLine {...order} />
    <TruckLine order={order} />
    {hasPayment && (
      <>
        <Divider />
        <Row>
          <Text variant="label">{`${t('Payment_Mode')} :`}</Text>
          <PaymentMode modes={order.paymentMode} separator=" - " />
        </Row>
      </>
    )}
  </Card>
)

/** The workers of an order. An older order names them by the older part of the price list, which has its own texts. */
export function WorkersCard({ order }: { order: OrderRecord }) {
  const prices = useLabour()
  if (!prices || !hasWorkers(order)) return null
  const { count = 0 } = workersOf(order, prices) ?? {}
  const old = prices.oldData.find(({ laborID }) => same(laborID, order.labourPriceOptionID))
  const title = old ? localized(old) : tText(noOfLabours(count))
  return (
    <Card style={{ gap: 8 }}>
      <Row>
        <Picture source={count > 1 ? labours : labour} width={24} height={24} />
        <Text color={colors.HEADING}>{`${title}\u00a0${order.trucksCount > 1 ? t('per_Truck') : ''}`}</Text>
      </Row>
      <Divider />
      {workerLines(count).map((line) => (
        <Text key={line}>{`\u2022 ${t(line)}`}</Text>
      ))}
    </Card>
  )
}

export const HelpLink = () => (
  <Touchable onPress={() => void startChatToZOHOSalesSupport()} style={[styles.link, styles.help]}>
    <Text font="medium" color={colors.PRIMARY_GREEN}>
      {t('Need_help')}
    </Text>
  </Touchable>
)

/** Says that the order was placed, and what happens next. */
export const PlacedCard = ({ text }: { text: string }) => (
  <Card style={styles.placed}>
    <Icon name="check-circle" size={48} color={colors.PRIMARY_GREEN} />
    <Text align="center">{text}</Text>
  </Card>
)

const styles = StyleSheet.create({
  link: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: edge,
    borderRadius: 4,
    backgroundColor: colors.WHITE_COLOR,
  },
  help: { justifyContent: 'center' },
  placed: { alignItems: 'center', gap: 12 },
})
