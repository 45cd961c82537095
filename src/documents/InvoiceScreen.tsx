import { View } from 'react-native'
import { useLabour } from '#/booking/choices/useLabour'
import { orderText } from '#/core/language'
import { discountText, sumText, vatLabel } from '#/core/money'
import { useGoBack, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { hasWorkers, invoiceAmounts, workersOf } from '#/documents/amounts'
import { documentsApi, type InvoiceRecord } from '#/documents/api'
import {
  CardTitle,
  DownloadButton,
  InvoiceCard,
  PaymentRows,
  RefundLines,
  SellerLine,
  TableHead,
  TableRow,
  TitleBand,
  TotalLine,
} from '#/documents/invoiceRows'
import { useSavePdf } from '#/documents/useSavePdf'
import { RouteLines } from '#/orders/OrderCard'
import { Loaded } from '#/ui/Loaded'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** The invoice of a truck order. Its PDF can be downloaded even if the invoice itself does not load. */
export default function InvoiceScreen() {
  const { invoiceID: order, noDownload } = useParams('InvoiceScreen')
  const goBack = useGoBack()
  const [isSaving, savePdf] = useSavePdf()

  const getInvoice = () =>
    documentsApi.specificInvoiceOfUser({ userID: signedInUser(), invoiceID: order.invoiceID ?? '' })
  const invoice = useLoad(getInvoice, { of: order.invoiceID })

  const downloadAgreement = () => {
    const { orderID } = order
    const names = { title: orderID, text: `Downloading Invoice No. ${orderID}`, ios: orderID }
    void savePdf(() => documentsApi.OrderInvoice({ orderID }), { ...names, android: `${Date.now()}${orderID}` })
  }

  return (
    <Screen
      header={
        <MainBackButtonHeader
          title={t('Invoice')}
          onPress={goBack}
          extraComponent={!noDownload && <DownloadButton isBusy={isSaving} onPress={downloadAgreement} />}
        />
      }
      style={{ gap: 12 }}
    >
      <Loaded from={invoice}>{(record) => <Invoice invoice={record} number={order.orderID} />}</Loaded>
    </Screen>
  )
}

function Invoice({ invoice, number }: { invoice: InvoiceRecord; number: string }) {
  const labour = useLabour()
  const { trucksCount, cancelledTrucksCount, discount } = invoice
  const amounts = invoiceAmounts(invoice)
  const [size, type, load] = (['truckSize', 'truckType', 'maxLoad'] as const).map((field) => orderText(invoice, field))
  const truck = `${size}\n${type}\n(${load})`
  const perTruck = workersOf(invoice, labour)?.count
  const workersRow = (trucks: number, amount: number) =>
    hasWorkers(invoice) && <TableRow cells={[t('worker'), perTruck && perTruck * trucks, amount || 0]} />

  return (
    <>
      <InvoiceCard>
        <TitleBand number={number} />
        <TableHead cells={['Truck_Details', 'QTY', 'Sub_Total']} />
        <TableRow cells={[truck, trucksCount, sumText(amounts.trucks)]} />
        {workersRow(trucksCount, amounts.workers)}
        <TableRow cells={[t('insurance_text'), '', invoice.insuranceAmount ?? 0]} />
        <TableRow cells={[t('discount'), '', discountText(discount)]} />
        <TableRow cells={[vatLabel(invoice.vatPercentage), '', invoice.calculatedVatAmount]} />
        <PaymentRows modes={invoice.paymentMode} amount={invoice.online || invoice.credit} />
        <SellerLine label="VAT_No" />
        <TotalLine totalPrice={invoice.totalPrice} />
      </InvoiceCard>

      {cancelledTrucksCount ? (
        <InvoiceCard>
          <CardTitle color={colors.ERROR}>{t('Cancelled_Trucks')}</CardTitle>
          <TableHead cells={['Truck_Details', 'QTY', 'amount']} />
          <TableRow cells={[truck, cancelledTrucksCount, sumText(amounts.cancelledTrucks)]} />
          {workersRow(cancelledTrucksCount, amounts.cancelledWorkers)}
          <RefundLines amount={invoice.totalRepaymentAmount ?? 0} />
        </InvoiceCard>
      ) : null}

      <InvoiceCard>
        <CardTitle>{t('Directions')}</CardTitle>
        <View style={{ paddingBottom: 12 }}>
          <RouteLines {...invoice} />
        </View>
      </InvoiceCard>
    </>
  )
}
