import dayjs from 'dayjs'
import { create } from 'qrcode'
import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import { language, readsRightToLeft, type TextKey, t } from '#/core/translations'
import type { BilledCustomer } from '#/documents/api'
import { html, type Markup, type Part } from '#/documents/pages/html'

/**
 * What the printed pages of the app have in common. The order service turns a page into a PDF file: it finds the
 * pictures by their relative addresses, and keeps each block of the page on one sheet.
 */
export const documentPage = (title: string, body: Markup, isRightToLeft = readsRightToLeft(language())) =>
  html`<!doctype html>
<html>
<head>
<meta charset="utf-8">
<title>${title}</title>
<link rel="stylesheet" href="https://fonts.googleapis.com/css2?family=Roboto:wght@400;500&display=swap">
<style>
  * { box-sizing: border-box; }
  @page { size: A4; margin: 50px 0 0; }
  @page :first { margin-top: 0; }
  body { margin: 0; padding: 0 25px; color: #23302a; font-family: Roboto, sans-serif; font-size: 13px; line-height: 1.4;
    overflow-wrap: anywhere; }
  body > div { break-inside: avoid; }
  img, svg { flex: none; object-fit: contain; }
  a { color: #0d9d57; }
  .row { display: flex; }
  .apart { display: flex; justify-content: space-between; align-items: center; gap: 10px; }
  .column { display: flex; flex-direction: column; }
  .part { flex: 1; }
  .block { margin-top: 20px; }
  .frame { margin-top: 20px; border: 1px solid #c4ccc8; }
  .over { border-top: 1px solid #c4ccc8; }
  .under { border-bottom: 1px solid #c4ccc8; }
  .beside { border-inline-start: 1px solid #c4ccc8; }
  .dashed { border: 1px dashed #23302a; }
  .dotted { border-inline-start: 1px dotted #8a938e; }
  .cell { padding: 5px 12px; }
  .center { text-align: center; }
  .end { text-align: end; }
  .medium { font-weight: 500; }
  .words { text-transform: capitalize; }
  .capitals { text-transform: uppercase; }
  .small { font-size: 11px; }
  .large { font-size: 16px; }
  .address { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 3; overflow: hidden;
    max-width: 200px; color: #4e4e4e; font-size: 11px; }
</style>
</head>
<body dir="${isRightToLeft ? 'rtl' : 'ltr'}">
${body}
</body>
</html>`.text

export const line = (label: TextKey, value: string | number) => html`<div>${t(label)} : ${value}</div>`

export const inRiyals = (amount: number | string) => `${amount} ${t('SR')}`

/** A line of a table. A column says in its style what part of the width it takes. */
export const tableRow = (columns: string[], cells: Part[], look = '') =>
  html`<div class="row ${look}">${cells.map(
    (cell, column) => html`<div class="cell" style="${columns[column]}">${cell}</div>`,
  )}</div>`

/** The logo, and the invoice's number over its date. */
export function header(invoiceNumber: string, createdDate: string) {
  const [day, month, year] = dayjs(createdDate).format('DD MMMM YYYY').split(' ') as [string, TextKey, string]
  return html`
<div class="center capitals medium" style="padding: 25px 0 10px; font-size: 20px">${t('Invoice')}</div>
<div class="apart under" style="padding: 0 0 15px">
  <img src="../../../logo/logo.png" width="180" height="58" alt="Tovrak">
  <div class="center">
    <div class="dashed cell medium">${t('INVOICE_NUMBER')} : ${invoiceNumber}</div>
    <div style="padding: 6px 0 0">${t('Date')} ${day}-${t(month)}-${year} ${t('Time')} ${clockTime(createdDate)}</div>
  </div>
</div>`
}

/** "03:05pm", with the marker of the app's language. */
export const clockTime = (date: string) =>
  dayjs(date).format('hh:mm') + t(dayjs(date).hour() < 12 ? 'AM' : 'PM').toLowerCase()

/** Whom the invoice is for, and what it comes to: for people and for scanners. */
export const customerRow = (
  { userDetails: customer, orderID, totalPrice }: { userDetails: BilledCustomer; orderID: string; totalPrice: number },
  qrText: string,
  belowFare?: string,
) => html`
<div class="apart" style="padding: 20px 0 0">
  <div class="part">
    <div class="medium large">${t('BILL_TO')}</div>
    ${customer.companyName && line('Company_Name', customer.companyName)}
    ${line('Name', customer.name)}
    ${line('Phone', customer.mobileNumber)}
    ${customer.email && line('Email', customer.email)}
    ${line('order_No', orderID)}
    ${customer.vatNumber && line('VAT_No', customer.vatNumber)}
  </div>
  <div class="center">
    <div class="medium">${t('TOTAL_FARE')}</div>
    <div class="medium" style="color: #0d9d57; font-size: 24px">${inRiyals(totalPrice)}</div>
    ${belowFare && html`<div>${belowFare}</div>`}
  </div>
  ${qrBox(qrText)}
</div>`

/** Light squares around the code: scanners look for them. */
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
    // Without its code an invoice is still an invoice.
    console.error('QR code:', failure)
  }
  return html`<svg width="180" height="180" viewBox="0 0 ${side} ${side}"><path d="${squares}"/></svg>`
}

/** The first lines of what a scanner reads; the invoice's own date is when the order was completed. */
export const qrHead = (invoiceNumber: string, orderID: string, completedDate: string | undefined) => [
  `Date and Time - ${dayjs(completedDate).format('DD MMM YYYY, hh:mm A')}`,
  "Seller's Name - Tovrak",
  `VAT No. of Seller: ${config.SELLER_VAT_NUMBER}`,
  `Invoice No. - ${invoiceNumber}`,
  `Order No. - ${orderID}`,
]

/** Its last lines. Only the VAT number is not followed by a new line. */
export const qrCustomer = ({ companyName, name, mobileNumber, email, vatNumber }: BilledCustomer) => [
  ...(companyName ? [`Company Name - ${companyName}`, `Responsible Person Name - ${name}`] : [`Name - ${name}`]),
  `Phone No. - ${mobileNumber}`,
  ...(email ? [`Email-ID - ${email}`] : []),
  vatNumber ? `Company VAT No. - ${vatNumber}` : '',
]

const ring = html`<svg width="11" height="11" viewBox="0 0 11 11"><path fill="#8a938e" d="${[
  'M5.5 0a5.5 5.5 0 1 0 0 11a5.5 5.5 0 1 0 0 -11z',
  'M5.5 2a3.5 3.5 0 1 1 0 7a3.5 3.5 0 1 1 0 -7z',
]}"/></svg>`
const pin = html`<svg width="11" height="15" viewBox="0 0 11 15"><path fill="#0d9d57" d="${[
  'M5.5 0A5.5 5.5 0 0 0 0 5.5C0 9.5 5.5 15 5.5 15S11 9.5 11 5.5A5.5 5.5 0 0 0 5.5 0z',
  'M5.5 3.5a2 2 0 1 1 0 4a2 2 0 1 1 0 -4z',
]}"/></svg>`

type Way = { pickupLocation: LocationEntry[]; targetLocation: LocationEntry[] }

/** Where the goods go, from the pick-up point to the last stop. */
export const routeList = ({ pickupLocation: [pickup], targetLocation }: Way, start = t('Start'), stop = t('Stop')) => {
  if (!pickup) throw new Error('The order has no pick-up point.')
  return [pickup, ...targetLocation].map(
    ({ city, address }, index) => html`
<div class="row" style="gap: 8px">
  <div class="small" style="min-width: 45px; padding: 4px 0 0">${index === 0 ? start : `${stop} ${index}`}</div>
  <div class="column" style="padding: 6px 0 0">${
    index === targetLocation.length
      ? pin
      : html`${ring}<div class="row part"><div style="padding: 0 2.5px"></div><div class="dotted"></div></div>`
  }</div>
  <div style="padding: 0 0 12px"><div class="large">${city}</div><div class="address">${address}</div></div>
</div>`,
  )
}

export const totalLines = (totalPrice: number) => html`
<div class="cell center">${t('VAT_No')}- ${config.SELLER_VAT_NUMBER}</div>
<div class="cell end medium large over">${t('Total')} ${inRiyals(totalPrice)}</div>`

export const footer = () => html`
<div class="block" style="border-bottom: 3px solid #23302a; padding: 0 0 15px">
  <div>${t('Note')} : ${t('For_More_information_logon')} <a href="${config.WEB_SITE}">${config.WEB_SITE}</a></div>
  <div>${t('Terms_and_conditions_applied')}</div>
  <div class="center" style="padding: 10px 0 0">${t('Computer_generated_Invoice_and_requires_no_signature')}</div>
</div>`
