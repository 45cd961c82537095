import { amountText, discountText, sumText, vatLabel } from '#/core/money'
import { useGoBack, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t, tText } from '#/core/translations'
import { documentsApi, type ExpressInvoiceRecord } from '#/documents/api'
import {
  DownloadButton,
  InvoiceCard,
  Line,
  PaymentRows,
  SellerLine,
  TableHead,
  TableRow,
  TitleBand,
  TotalLine,
} from '#/documents/invoiceRows'
import { htmlContentGenerator } from '#/documents/pages/expressInvoice'
import { useSavePdf } from '#/documents/useSavePdf'
import { Loaded } from '#/ui/Loaded'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

/** The invoice of a shipment. For the PDF the app writes the page, and the service turns it into a file. */
export default function ExpressInvoiceScreen() {
  const { invoiceID, noDownload, completedDate } = useParams('ExpressInvoiceScreen')
  const goBack = useGoBack()
  const [isSaving, savePdf] = useSavePdf()

  const getInvoice = () =>
    documentsApi.getDetailsOfSpecificInvoiceOfUserForPackets({ userID: signedInUser(), invoiceID })
  const invoice = useLoad(getInvoice, { of: invoiceID })

  const generateInvoice = (record: ExpressInvoiceRecord) => {
    const html = htmlContentGenerator(record, { invoiceNumber: invoiceID, completedDate })
    const names = { title: invoiceID, text: `Downloading Invoice No. ${invoiceID}`, android: invoiceID, ios: invoiceID }
    void savePdf(() => documentsApi.generateInvoicePdfForPackets({ invoiceID, html }), names)
  }

  const record = invoice.data
  return (
    <Screen
      header={
        <MainBackButtonHeader
          title={t('Invoice')}
          onPress={goBack}
          extraComponent={
            record && !noDownload && <DownloadButton isBusy={isSaving} onPress={() => generateInvoice(record)} />
          }
        />
      }
    >
      <Loaded from={invoice}>{(record) => <Invoice invoice={record} number={invoiceID} />}</Loaded>
    </Screen>
  )
}

function Invoice({ invoice, number }: { invoice: ExpressInvoiceRecord; number: string }) {
  const { price, commissionOnPackets, insuranceAmount, discount, vatPercentage, vatAmount } = invoice
  return (
    <InvoiceCard>
      <TitleBand number={number} />
      <TableHead cells={['Shipment_details', 'QTY']} />
      {Object.entries(invoice.eachSizeParams ?? {}).map(([size, { quantity }]) => (
        <TableRow key={size} cells={[tText(size), quantity, '']} />
      ))}
      <Line />
      <TableRow cells={[t('Sub_Total'), '', amountText(sumText(price, commissionOnPackets))]} />
      <Line />
      {insuranceAmount ? <TableRow cells={[t('insurance_text'), '', amountText(insuranceAmount)]} /> : null}
      {discount ? <TableRow cells={[t('discount'), '', amountText(discountText(discount))]} /> : null}
      <TableRow cells={[vatLabel(vatPercentage), '', amountText(vatAmount)]} />
      <Line />
      <TotalLine totalPrice={invoice.totalPrice} />
      <Line />
      <PaymentRows />
      <SellerLine label="VAT" />
    </InvoiceCard>
  )
}
