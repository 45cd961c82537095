import { keptTogether } from '#/core/digits'
import { orderText } from '#/core/language'
import { amountText, discountText, rounded, sumText, vatLabel } from '#/core/money'
import { t, tText } from '#/core/translations'
import { hasWorkers, invoiceAmounts, type Workers } from '#/documents/amounts'
import type { InvoiceRecord } from '#/documents/api'
import { line, routeList, tableRow } from '#/documents/pages/frame'
import { html } from '#/documents/pages/html'
import { invoicePage, invoiceQrText, type Printed, qrLine, totalLines } from '#/documents/pages/invoice'
import { paymentLabels } from '#/orders/record'

/** Also holds the workers of one truck, if the order has any. */
type PrintedOrder = Printed & { workers?: Workers }

const places = [
  'flex: 2.2',
  'flex: 1.5; text-align: center',
  'flex: 0.6; text-align: center',
  'flex: 1; text-align: center',
]
const prices = ['flex: 2', 'flex: 1; text-align: center', 'flex: 1; text-align: center', 'flex: 1; text-align: end']
const refunds = ['flex: 2', 'flex: 1; text-align: center', 'flex: 1; text-align: end']

/** The invoice of a truck order as an HTML page, in the app's language. No screen prints it yet: the service does. */
export function htmlContentGenerator(invoice: InvoiceRecord, printed: PrintedOrder): string {
  const workers = hasWorkers(invoice) ? printed.workers : undefined
  if (hasWorkers(invoice) && !workers) throw new Error(`The workers of order ${invoice.orderID} are not known.`)
  const { trucksCount, cancelledTrucksCount = 0, insuranceAmount = 0, discount = 0, totalPrice } = invoice
  const [size, type, load] = (['truckSize', 'truckType', 'maxLoad'] as const).map((field) => orderText(invoice, field))
  const truck = html`<div>${size}</div><div>${type} (${load})</div>`
  const amounts = invoiceAmounts(invoice)

  const refund = html`
<div class="frame">
  <div class="cell center medium" style="color: #fe3e3e">${t('Cancelled_Trucks')}</div>
  ${tableRow(refunds, [t('Truck_Details'), t('QTY'), t('amount')], 'medium words over under')}
  ${tableRow(refunds, [truck, cancelledTrucksCount, sumText(amounts.cancelledTrucks)])}
  ${workers && tableRow(refunds, [t('worker'), workers.count * cancelledTrucksCount, amounts.cancelledWorkers], 'words')}
  <div class="cell end medium over">${t('Total_Refund_Amount')} - ${amountText(invoice.totalRepaymentAmount ?? 0)}</div>
  <div class="cell center small">${t('Note_Total_Refund_amount_included_VAT')}</div>
</div>`

  const content = html`
<div class="frame">
  ${tableRow(places, [t('Location'), t('TRUCK'), t('QTY'), t('Load_Type')], 'medium under')}
  ${tableRow(places, [routeList(invoice), truck, trucksCount, keptTogether(invoice.exactLoadType || tText(invoice.typeOfLoad))])}
</div>

<div class="frame">
  <div class="cell medium">${t('Driver_Truck_Specification')}</div>
  ${invoice.driverDetails.map(
    (driver) => html`
<div class="row over">
  <div class="part cell">
    ${line('Driver_Name', driver.driverName)}
    ${line('Driver_licence_no', driver.driverLicenceNumber)}
  </div>
  <div class="part cell beside">
    ${line('Truck_Plat_No', driver.plateNumber)}
    ${line('Truck_Type', driver.truckSize)}
  </div>
</div>`,
  )}
</div>

<div class="frame">
  <div class="cell center medium words under">${t('Price_Details')}</div>
  ${tableRow(prices, [t('Truck_Type'), t('price'), t('QTY'), t('Sub_Total')], 'medium words')}
  ${tableRow(
    prices,
    [`${type} ${size}`, sumText(amounts.trucks / trucksCount), trucksCount, sumText(amounts.trucks)],
    'words',
  )}
  ${
    workers &&
    tableRow(
      prices,
      [t('worker'), workers.price / workers.count, workers.count * trucksCount, amounts.workers],
      'words',
    )
  }
  ${tableRow(prices, [t('discount'), '', '', discountText(discount)], 'words')}
  ${tableRow(prices, [t('insurance_text'), '', '', insuranceAmount], 'words')}
  ${tableRow(prices, [vatLabel(invoice.vatPercentage), '', '', invoice.calculatedVatAmount])}
  <div class="cell medium">${t('Payment_Mode')}</div>
  ${tableRow(prices, [paymentOf(invoice), '', '', invoice.online || invoice.credit || 0], 'words')}
  ${totalLines(totalPrice)}
</div>

${cancelledTrucksCount ? refund : undefined}`
  return invoicePage(invoice, {
    ...printed,
    qrText: truckQrText(invoice, printed),
    belowFare: invoice.distance ? `${t('TOTAL_DISTANCE')} : ${invoice.distance}${t('KMS')}` : undefined,
    content,
  })
}

/** The icons for payment modes. The first one that fits is shown. */
const pictures: [picture: string, isIt: (modes: string[]) => boolean][] = [
  ['money', (modes) => modes.includes('cash')],
  ['stcPay', (modes) => modes.includes('stcpay')],
  ['applePay', (modes) => modes.includes('applepay')],
  ['credit', (modes) => modes.join() === 'credit'],
  ['wallet', (modes) => modes.join() === 'wallet'],
]

function paymentOf({ paymentMode = [] }: InvoiceRecord) {
  const picture = pictures.find(([, isIt]) => isIt(paymentMode))?.[0] ?? 'mobile'
  return html`
<div class="row" style="gap: 8px">
  <img src="../../../logo/${picture}.png" width="17" height="17" alt="">
  <div>${paymentLabels(paymentMode).join('/')}</div>
</div>`
}

/** The text of the invoice's QR code. Its labels are always in English. */
export function truckQrText(invoice: InvoiceRecord, { workers, ...printed }: PrintedOrder) {
  const { trucksCount, price, insuranceAmount = 0, discount = 0 } = invoice
  return invoiceQrText(invoice, printed, [
    qrLine('Load Type', invoice.exactLoadType || invoice.typeOfLoad),
    qrLine('Quantity', trucksCount),
    ...(hasWorkers(invoice) && workers
      ? [qrLine('No.of Workers', workers.count * trucksCount), qrLine('Workers Cost', invoiceAmounts(invoice).workers)]
      : []),
    qrLine('Price(without VAT)', sumText(price, insuranceAmount, -discount)),
    qrLine('VAT total', invoice.calculatedVatAmount),
    `Total(with VAT) - ${rounded(invoice.totalPrice)} ${t('SR')}`,
  ])
}
