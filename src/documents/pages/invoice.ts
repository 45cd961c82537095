import dayjs from 'dayjs'
import { create } from 'qrcode'
import { config } from '#/core/config'
import { dateText } from '#/core/days'
import { amountText, rounded } from '#/core/money'
import { t } from '#/core/translations'
import type { BilledCustomer } from '#/documents/api'
import { documentPage, line } from '#/documents/pages/frame'
import { html, type Markup } from '#/documents/pages/html'

/** What the invoices of truck orders and of shipments have in common: the page around them, and the QR code. */

type Invoice = { orderID: string; createdDate: string; totalPrice: number; userDetails: BilledCustomer }

export type Printed = {
  invoiceNumber: string
  /** When the order was completed. Without it, the time of printing is shown. */
  completedDate?: string
}

type Parts = {
  invoiceNumber: string
  qrText: string
  belowFare?: string
  /** The part about the order and its price. */
  content: Markup
}

/** An invoice as an HTML page, in the app's language. */
export const invoicePage = (invoice: Invoice, { invoiceNumber, qrText, belowFare, content }: Parts) =>
  documentPage(
    t('Invoice'),
    html`
${header(invoiceNumber, invoice.createdDate)}
<div class="apart" style="padding: 20px 0 0">
  ${billTo(invoice)}
  <div class="center">
    <div class="medium">${t('TOTAL_FARE')}</div>
    <div class="medium" style="color: #0d9d57; font-size: 24px">${amountText(invoice.totalPrice)}</div>
    ${belowFare && html`<div>${belowFare}</div>`}
  </div>
  ${qrBox(qrText)}
</div>
${content}
<div class="block" style="border-bottom: 3px solid #23302a; padding: 0 0 15px">
  <div>${t('Note')} : ${t('For_More_information_logon')} <a href="${config.WEB_SITE}">${config.WEB_SITE}</a></div>
  <div>${t('Terms_and_conditions_applied')}</div>
  <div class="center" style="padding: 10px 0 0">${t('Computer_generated_Invoice_and_requires_no_signature')}</div>
</div>`,
  )

/** The logo, the number of the invoice and its date. */
function header(invoiceNumber: string, createdDate: string) {
  return html`
<div class="center capitals medium" style="padding: 25px 0 10px; font-size: 20px">${t('Invoice')}</div>
<div class="apart under" style="padding: 0 0 15px">
  <img src="../../../logo/logo.png" width="180" height="58" alt="Tovrak">
  <div class="center">
    <div class="dashed cell medium">${t('INVOICE_NUMBER')} : ${invoiceNumber}</div>
    <div style="padding: 6px 0 0">${t('Date')} ${dateText(createdDate, 'DD-MMMM-YYYY')} ${t('Time')} ${dateText(createdDate, 'hh:mmA').toLowerCase()}</div>
  </div>
</div>`
}

const billTo = ({ orderID, userDetails: customer }: Invoice) => html`
<div class="part">
  <div class="medium large">${t('BILL_TO')}</div>
  ${customer.companyName && line('Company_Name', customer.companyName)}
  ${line('Name', customer.name)}
  ${line('Phone', customer.mobileNumber)}
  ${customer.email && line('Email', customer.email)}
  ${line('order_No', orderID)}
  ${customer.vatNumber && line('VAT_No', customer.vatNumber)}
</div>`

/** The last lines of the price table. */
export const totalLines = (totalPrice: number) => html`
<div class="cell center">${t('VAT_No')}- ${config.SELLER_VAT_NUMBER}</div>
<div class="cell end medium large over">${t('Total')} ${amountText(totalPrice)}</div>`

/** A line of the QR code's text. Nothing is written for a missing value. */
export const qrLine = (label: string, value: string | number | undefined) => `${label} - ${rounded(value)}`

/**
 * The text of the QR code, with `lines` about the order. Its labels are always in English. It ends with a line break,
 * unless a VAT number comes last.
 */
export function invoiceQrText(invoice: Invoice, { invoiceNumber, completedDate }: Printed, lines: string[]) {
  const { companyName, name, mobileNumber, email, vatNumber } = invoice.userDetails
  return [
    `Date and Time - ${dayjs(completedDate).format('DD MMM YYYY, hh:mm A')}`,
    "Seller's Name - Tovrak",
    `VAT No. of Seller: ${config.SELLER_VAT_NUMBER}`,
    `Invoice No. - ${invoiceNumber}`,
    qrLine('Order No.', invoice.orderID),
    ...lines,
    ...(companyName
      ? [`Company Name - ${companyName}`, qrLine('Responsible Person Name', name)]
      : [qrLine('Name', name)]),
    qrLine('Phone No.', mobileNumber),
    ...(email ? [`Email-ID - ${email}`] : []),
    vatNumber ? `Company VAT No. - ${vatNumber}` : '',
  ].join('\n')
}

/** How many light squares surround the QR code. Scanners need them to find it. */
const quietZone = 4

function qrBox(text: string) {
  let [side, squares] = [1, '']
  try {
    const { size, data } = create(text).modules
    side = size + 2 * quietZone
    for (const [index, isDark] of data.entries()) {
      if (isDark) squares += `M${quietZone + (index % size)} ${quietZone + Math.floor(index / size)}h1v1h-1z`
    }
  } catch (failure) {
    // An invoice is valid without its QR code too.
    console.error('QR code:', failure)
  }
  return html`<svg width="180" height="180" viewBox="0 0 ${side} ${side}"><path d="${squares}"/></svg>`
}
