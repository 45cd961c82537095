import { amountText, discountText, rounded, sumText, vatLabel } from '#/core/money'
import { t, tText } from '#/core/translations'
import type { ExpressInvoiceRecord } from '#/documents/api'
import { line, routeList, tableRow } from '#/documents/pages/frame'
import { html } from '#/documents/pages/html'
import { invoicePage, invoiceQrText, type Printed, qrLine, totalLines } from '#/documents/pages/invoice'
import { paymentLabels } from '#/orders/record'

const columns = ['flex: 1; text-align: start', 'flex: 1; text-align: center']

/** The invoice of a shipment as an HTML page, in the app's language. One heading is always in English and in Arabic. */
export function htmlContentGenerator(invoice: ExpressInvoiceRecord, printed: Printed): string {
  const { price, commissionOnPackets, insuranceAmount = 0, discount, totalPrice } = invoice
  const boxes = Object.entries(invoice.eachSizeParams ?? {})
  const row = (label: string, value: string | number, look = '') => tableRow(columns, [label, value], look)
  const content = html`
<div class="frame" style="margin-top: 25px">
  <div class="row under">
    <div class="part cell small capitals" dir="ltr">Order &amp; Payment Specification</div>
    <div class="part cell end beside">بيانات الطلب والسداد</div>
  </div>
  <div class="row">
    <div class="part"><div style="padding: 25px 12px">${routeList(invoice)}</div></div>
    <div class="part beside">
      <div style="padding: 25px 25px 0">${line('Item_Description', invoice.exactLoadType)}</div>
      <div style="padding: 25px 25px 0">${line('Declared_Value', amountText(invoice.valueOfGoods))}</div>
      <div class="words" style="padding: 25px 25px 0">${line('Payment_Mode', paymentLabels(invoice.paymentMode).join('/'))}</div>
      <div style="padding: 25px">${line(
        'Total_Boxes',
        boxes.reduce((sum, [, { quantity }]) => sum + quantity, 0),
      )}</div>
    </div>
  </div>
</div>

<div class="frame" style="margin-top: 25px">
  <div class="cell center medium words under">${t('Price_Details')}</div>
  ${row(tText('Products'), t('QTY'), 'medium under')}
  ${boxes.map(([size, { quantity }]) => row(tText(size), quantity, 'words'))}
  ${row(t('Sub_Total'), amountText(sumText(price, commissionOnPackets)), 'medium words over under')}
  ${discount ? row(t('discount'), amountText(discountText(discount)), 'words') : undefined}
  ${row(t('insurance_text'), amountText(insuranceAmount), 'words')}
  ${row(vatLabel(invoice.vatPercentage), amountText(invoice.vatAmount), 'capitals')}
  ${totalLines(totalPrice)}
</div>`
  return invoicePage(invoice, { ...printed, qrText: expressQrText(invoice, printed), content })
}

/** The text of the invoice's QR code. Its labels are always in English. */
export function expressQrText(invoice: ExpressInvoiceRecord, printed: Printed) {
  const { price, commissionOnPackets, insuranceAmount = 0, discount = 0 } = invoice
  const boxes = Object.entries(invoice.eachSizeParams ?? {})
  return invoiceQrText(invoice, printed, [
    boxes.map(([size, { quantity }]) => qrLine(`${size} box`, quantity)).join('\n'),
    qrLine('Item Description', invoice.exactLoadType),
    qrLine('Price(without VAT)', sumText(price, commissionOnPackets, insuranceAmount, -discount)),
    qrLine('VAT total', invoice.vatAmount),
    `Total(with VAT) -  ${rounded(invoice.totalPrice)} ${t('SR')}`,
  ])
}
