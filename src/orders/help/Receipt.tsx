import { StyleSheet, View } from 'react-native'
import logo from '#/assets/images/croppedLogo.png'
import logoRightToLeft from '#/assets/images/croppedLogoUrdu.png'
import { amountText, discountText, sumText, vatLabel } from '#/core/money'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t, tText } from '#/core/translations'
import { InvoiceCard, Line, RefundLines, TableHead, TableRow } from '#/documents/invoiceRows'
import { type CancelledExpressOrder, type CancelledTruckOrder, ordersApi } from '#/orders/api'
import { backwards } from '#/ui/Icon'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'

/** The bill of a cancelled order. */
export function Receipt({ orderID, userID = customerID() }: { orderID: string; userID?: string }) {
  const getCancellationCharges = () => ordersApi.detailsOfCancelledOrder({ userID, orderID })
  const cancellationDetails = useLoad(getCancellationCharges, { of: orderID, onError: () => {} })
  const failed = <PageState heading={t('Something_went_wrong')} text={t('Please_try_again_after_sometime')} />
  return (
    <Loaded from={cancellationDetails} failed={failed}>
      {(details) => (
        <InvoiceCard>
          <View style={styles.logo}>
            <Picture source={backwards(logo, logoRightToLeft)} width={84} height={42} />
          </View>
          {'basePrice' in details ? <ShipmentRows {...details} /> : <TruckRows {...details} />}
          <RefundLines amount={details.refundedAmount} />
          {Number(details.refundedAmount) === 0 && !isAllCharged(details) && (
            <Text variant="secondary" align="center" style={styles.note}>
              {t('Order_placed_using_pay_at_delivery')}
            </Text>
          )}
        </InvoiceCard>
      )}
    </Loaded>
  )
}

/** Whether the charges are as high as the price, as on every receipt of a trip, which was paid with its package. */
const isAllCharged = (details: CancelledTruckOrder | CancelledExpressOrder) =>
  'totalPrice' in details && Number(details.cancellationCharges) >= Number(details.totalPrice)

function TruckRows({ qty, totalPrice, vat, calculatedVatAmount, cancellationCharges, ...truck }: CancelledTruckOrder) {
  const { truckSize = '', truckType = '', maximumLoad = '' } = truck
  return (
    <>
      <TableHead cells={['Truck_Details', 'QTY', 'Sub_Total']} />
      <TableRow cells={[`${truckSize}\n${truckType} (${maximumLoad})`, qty, sumText(totalPrice)]} />
      <TableRow cells={[vatLabel(vat), '', calculatedVatAmount]} />
      {cancellationCharges ? <TableRow cells={[t('Cancellation_Charges'), '', cancellationCharges]} /> : null}
    </>
  )
}

function ShipmentRows({ qty, basePrice, commissionOnPackets, ...charged }: CancelledExpressOrder) {
  const { insuranceAmount, discountOnPackets, vat, calculatedVatAmount, cancellationCharges } = charged
  return (
    <>
      <TableHead cells={['Shipment_details', 'QTY']} />
      {Object.entries(qty ?? {}).map(([size, { quantity }]) => (
        <TableRow key={size} cells={[tText(size), quantity, '']} />
      ))}
      <Line />
      <TableRow cells={[t('Sub_Total'), '', amountText(sumText(basePrice, commissionOnPackets))]} />
      {insuranceAmount ? <TableRow cells={[t('insurance_text'), '', amountText(insuranceAmount)]} /> : null}
      {discountOnPackets ? <TableRow cells={[t('discount'), '', amountText(discountText(discountOnPackets))]} /> : null}
      <TableRow cells={[vatLabel(vat), '', amountText(calculatedVatAmount)]} />
      {cancellationCharges ? (
        <TableRow cells={[t('Cancellation_Charges'), '', amountText(cancellationCharges)]} />
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  logo: { alignItems: 'center', paddingVertical: 16 },
  note: { paddingBottom: 12 },
})
