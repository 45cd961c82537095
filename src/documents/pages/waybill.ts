import dayjs from 'dayjs'
import { config } from '#/core/config'
import { keptTogether } from '#/core/digits'
import { amountText } from '#/core/money'
import type { OrderRecord, Profile } from '#/core/records'
import { documentPage, routeList } from '#/documents/pages/frame'
import { html, type Part } from '#/documents/pages/html'

type Shipment = Pick<
  OrderRecord,
  'orderID' | 'date' | 'pickupLocation' | 'targetLocation' | 'size' | 'description' | 'valueOfGoods' | 'paymentMode'
>

/** The waybill that travels with the boxes. Its labels are in English and Arabic, whatever language the app has. */
export function htmlContentGeneratorOfShipment(order: Shipment, profile: Profile): string {
  const { pickupLocation, targetLocation, size = [], paymentMode = [] } = order
  const [pickup, consignee] = [pickupLocation[0], targetLocation[0]]
  return documentPage(
    'Way Bill',
    html`
<div class="apart" style="padding: 25px 0 0">
  <div class="center">
    <img src="../../../logo/logo.png" width="180" height="58" alt="Tovrak">
    <div style="padding: 12px 0 6px"><div class="dashed cell medium">Reference No : ${order.orderID}</div></div>
    <div>Date ${dayjs(order.date).format('DD-MMMM-YYYY')} Time ${dayjs(order.date).format('hh:mma')}</div>
  </div>
  <div style="max-width: 360px">
    <div class="medium large">Tovrak Contact Info</div>
    ${contact('Address', html`<div style="max-width: 200px">${config.SELLER_ADDRESS}</div>`)}
    <div class="row" style="gap: 25px">
      ${contact('Website', config.WEB_SITE)}
      ${contact('Email', config.SELLER_EMAIL)}
    </div>
    ${contact('CR Number', config.SELLER_CR_NUMBER)}
  </div>
</div>
<div class="center medium large" style="padding: 15px 0 0">SHIPMENT BILL / فاتورة التحميل</div>

<div class="frame">
  <div class="row under">${heading('SHIPING FROM', 'الشحن من')}${heading('SHIPING TO', 'يشحن إلى', 'beside')}</div>
  <div class="row">
    <div class="part">${person(profile.userName, profile.mobileNumber, pickup?.address)}</div>
    <div class="part beside">
      ${person(consignee?.responsiblePersonName, consignee?.mobileNumber, consignee?.address)}
    </div>
  </div>
</div>

<div class="frame">
  <div class="row under">
    ${heading('Order & Payment Specification')}${heading('', 'بيانات الطلب والسداد', 'beside')}
  </div>
  <div class="row">
    <div class="part" style="padding: 12px">${routeList(order, 'Start', 'Stop')}</div>
    <div class="part cell row beside" style="gap: 20px">
      <div class="words">${size.map((box) => html`<div>${box.size} - ${box.quantity} QTY</div>`)}</div>
      <div class="part">
        <div>Item Description : ${keptTogether(order.description)}</div>
        <div>Declared Value : ${amountText(order.valueOfGoods)}</div>
        <div class="words">Payment Mode : ${paymentMode.map(labelOf).join('/')}</div>
      </div>
    </div>
  </div>
</div>

<div class="frame row">
  ${acknowledgement('SHIPPER', 'الشاحن')}
  ${acknowledgement('DRIVER', 'سائق', 'beside')}
  ${acknowledgement('CONSIGNEE', 'المرسل إليه', 'beside')}
</div>

<div class="block center under" style="padding: 0 0 15px">
  This agreement Shall be governed By the Terms and Conditions of ${config.WEB_SITE} and Can be Found at the following link
  <a href="${config.WEB_SITE}/terms.php">${config.WEB_SITE}/terms</a>
</div>`,
    false,
  )
}

const contact = (label: string, value: Part) => html`
<div style="padding: 8px 0 0"><div class="small">${label}</div><div>${value}</div></div>`

const heading = (english: string, arabic = '', look = '') => html`
<div class="part apart cell ${look}"><div class="small capitals">${english}</div><div>${arabic}</div></div>`

const person = (name: string | undefined, phone: string | undefined, address: string | undefined) => [
  detail('Responsible Person :', name, 'الشخص المسؤول'),
  detail('Phone :', phone, 'الهاتف'),
  detail('Address :', address, 'العنوان'),
]

const detail = (label: string, value: string | undefined, arabic: string) => html`
<div class="row cell" style="gap: 5px">
  <div>${label}</div><div class="part"><div style="max-width: 200px">${keptTogether(value)}</div></div><div>${arabic}</div>
</div>`

const labelOf = (mode: string) =>
  ['cash', 'wallet', 'credit'].includes(mode) ? mode : ({ stcpay: 'STC PAY', applepay: 'Apple Pay' }[mode] ?? 'Card')

/** A field to sign by hand. */
const acknowledgement = (english: string, arabic: string, look = '') => html`
<div class="part ${look}">
  <div class="row under">${heading(english, arabic)}</div>
  <div class="cell" style="font-size: 9px">I hereby Acknowledge that the Transported Products Have been Inspected in a legitimate Manner and have received and delivered all the Relevant Documents</div>
  <div class="cell" dir="rtl" style="font-size: 9px">أقر بموجبه أن ملف المنتجات المنقولة لها تم تفتيشها بشكل شرعي وقد تلقيت بطريقة و تسليم كل ذي صلة وثائق</div>
  <div class="over small" style="padding: 5px 12px 30px">Name :</div>
  <div class="row over">
    <div class="small" style="flex: 65; padding: 5px 12px 40px">Signature :</div>
    <div class="small beside" style="flex: 35; padding: 5px 12px 40px">Date :</div>
  </div>
</div>`
