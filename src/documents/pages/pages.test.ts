import { afterEach, describe, expect, test } from 'vitest'
import { keptTogether } from '#/core/digits'
import { setLanguage } from '#/core/translations'
import type { ExpressInvoiceRecord, InvoiceRecord } from '#/documents/api'
import { htmlContentGenerator as expressPage, expressQrText } from '#/documents/pages/expressInvoice'
import { htmlContentGenerator as truckPage, truckQrText } from '#/documents/pages/truckInvoice'
import { htmlContentGeneratorOfShipment } from '#/documents/pages/waybill'

afterEach(() => setLanguage('en'))

const place = (city: string) => ({ city, address: `${city} Street`, lat: 24, long: 46 })
const way = { pickupLocation: [place('Riyadh')], targetLocation: [place('Dammam')] }
const createdDate = '2024-03-05T12:45:00.000Z'
const faisal = { name: 'Faisal', mobileNumber: '966500000001' }
const khalid = {
  name: 'Khalid',
  mobileNumber: '966500000003',
  companyName: 'Rimal',
  email: 'khalid@example.sa',
  vatNumber: '31',
}

const truckInvoice = (changes: Partial<InvoiceRecord> = {}): InvoiceRecord => ({
  ...way,
  orderID: '7',
  truckSize: 'Dyna',
  truckSizeAr: 'دينا',
  truckSizeUrdu: 'ڈائنا',
  truckType: 'Regular',
  truckTypeAr: 'عادي',
  truckTypeUrdu: 'عام',
  maxLoad: '4 t',
  maxLoadAr: '4 طن',
  maxLoadUrdu: '4 ٹن',
  trucksCount: 3,
  price: 1000,
  vatPercentage: 15,
  calculatedVatAmount: 150,
  totalPrice: 1150,
  paymentMode: ['4242'],
  online: 1150,
  createdDate,
  distance: 230,
  typeOfLoad: 'Steel',
  userDetails: faisal,
  driverDetails: [],
  ...changes,
})

const expressInvoice = (changes: Partial<ExpressInvoiceRecord> = {}): ExpressInvoiceRecord => ({
  ...way,
  orderID: '8',
  eachSizeParams: { small: { quantity: 2 }, large: { quantity: 1 } },
  price: 40,
  commissionOnPackets: 5,
  insuranceAmount: 2,
  discount: 0,
  vatPercentage: 15,
  vatAmount: 7.05,
  totalPrice: 54.05,
  paymentMode: ['wallet', '4242'],
  exactLoadType: 'Books',
  valueOfGoods: 2000,
  createdDate,
  userDetails: faisal,
  ...changes,
})

/** The text of a page, without its markup. */
const textOf = (page: string) =>
  page
    .replace(/.*<body/s, '<body')
    .replace(/<[^>]*>/g, ' ')
    .replace(/\s+/g, ' ')

const withWorkers = { labourPriceOptionID: '5', labourPrice: 100 }
const printed = { invoiceNumber: '7', completedDate: createdDate, workers: { count: 3, price: 100 } }

describe('what a scanner reads', () => {
  const head = `Date and Time - 05 Mar 2024, 03:45 PM
Seller's Name - Tovrak
VAT No. of Seller: 300000000000003
Invoice No. - 7
Order No. - `

  test.each([
    [
      'of a private customer: the last line is empty',
      truckQrText(truckInvoice(), printed),
      `7
Load Type - Steel
Quantity - 3
Price(without VAT) - 1000.00
VAT total - 150
Total(with VAT) - 1150 SR
Name - Faisal
Phone No. - 966500000001
`,
    ],
    [
      'of a company, with workers, insurance and a discount',
      truckQrText(
        truckInvoice({ ...withWorkers, userDetails: khalid, insuranceAmount: 20, discount: 25, exactLoadType: 'Bars' }),
        printed,
      ),
      `7
Load Type - Bars
Quantity - 3
No.of Workers - 9
Workers Cost - 300
Price(without VAT) - 995.00
VAT total - 150
Total(with VAT) - 1150 SR
Company Name - Rimal
Responsible Person Name - Khalid
Phone No. - 966500000003
Email-ID - khalid@example.sa
Company VAT No. - 31`,
    ],
    [
      'of an express order: its total stands after two spaces',
      expressQrText(expressInvoice(), printed),
      `8
small box - 2
large box - 1
Item Description - Books
Price(without VAT) - 47.00
VAT total - 7.05
Total(with VAT) -  54.05 SR
Name - Faisal
Phone No. - 966500000001
`,
    ],
  ])('%s', (_, text, rest) => expect(text).toBe(head + rest))
})

test.each<[string, Partial<InvoiceRecord>, string | RegExp]>([
  ['trucks and their workers apart', withWorkers, 'Regular Dyna 233.33 3 700.00 workers 33.33 9 300'],
  ['no workers', { labourPriceOptionID: '-1' }, 'Regular Dyna 333.33 3 1000.00 discount'],
  ['a discount', { discount: 25 }, /discount \u2066-25\u2069/],
  ['an older invoice without some amounts', {}, 'discount 0 Insurance 0 VAT (15%) 150'],
  ['credit where nothing was paid online', { paymentMode: ['credit'], online: 0, credit: 500 }, 'Credit 500'],
  ['two ways of paying', { paymentMode: ['wallet', 'PayAfterDelivery'] }, 'Wallet/Pay At Delivery'],
  [
    'a cancelled truck',
    { ...withWorkers, cancelledTrucksCount: 1, totalRepaymentAmount: 575 },
    'Dyna Regular (4 t) 1 475.00 workers 3 100 Total Refund Amount - 575 SR',
  ],
  ['a date', {}, 'Date 05-March-2024 Time 03:45pm'],
  [
    'an Arabic address in its own order',
    { pickupLocation: [{ ...place('Riyadh'), address: '7254 طريق الملك فهد' }] },
    '\u20677254 طريق الملك فهد\u2069',
  ],
])('a truck invoice shows %s', (_, changes, text) => {
  expect(textOf(truckPage(truckInvoice(changes), printed))).toMatch(text)
})

test('an invoice without one of its amounts or texts says nothing there', () => {
  const truckOrder = truckInvoice(withWorkers)
  const shipment = expressInvoice()
  for (const field of Object.keys({ ...truckOrder, ...shipment })) {
    if (typeof { ...truckOrder, ...shipment }[field as 'price'] === 'object') continue
    const gap = { [field]: undefined }
    for (const text of [
      textOf(truckPage({ ...truckOrder, ...gap }, printed)),
      truckQrText({ ...truckOrder, ...gap }, printed),
      textOf(expressPage({ ...shipment, ...gap }, printed)),
      expressQrText({ ...shipment, ...gap }, printed),
    ])
      expect(text, field).not.toMatch(/undefined|NaN|Invalid/)
  }
})

test('an Arabic invoice runs from right to left, in Arabic', () => {
  setLanguage('ara')
  const page = truckPage(truckInvoice(), printed)
  expect(page).toContain('<body dir="rtl">')
  expect(textOf(page)).toContain('05-مارس-2024')
  expect(textOf(page)).toContain('دينا عادي (4 طن)')
  expect(truckQrText(truckInvoice(), printed)).toContain('Total(with VAT) - 1150 ريال')
})

test('an invoice without its workers or its pick-up point is none', () => {
  expect(() => truckPage(truckInvoice(withWorkers), { invoiceNumber: '7' })).toThrow('workers')
  expect(() => truckPage(truckInvoice({ pickupLocation: [] }), printed)).toThrow('pick-up')
})

test('an express invoice counts its boxes, and names a discount only where there is one', () => {
  const page = textOf(expressPage(expressInvoice(), printed))
  expect(page).toContain(`${keptTogether('Wallet/Card')} Total Boxes : ${keptTogether('3')}`)
  expect(page).toContain('Products QTY Small 2 Large 1 Sub Total 45.00 SR Insurance 2 SR VAT (15%) 7.05 SR')
  expect(textOf(expressPage(expressInvoice({ discount: 3 }), printed))).toContain('discount \u2066-3\u2069 SR')
})

test('nothing that a customer has typed is markup, on any page', () => {
  const typed = `"><script>alert('&')</script>`
  const safe = '&#34;&#62;&#60;script&#62;alert(&#39;&#38;&#39;)&#60;/script&#62;'
  const order = {
    orderID: '8',
    date: createdDate,
    ...way,
    size: [],
    description: typed,
    valueOfGoods: '0',
    paymentMode: [],
  }
  for (const page of [
    truckPage(truckInvoice({ exactLoadType: typed }), printed),
    expressPage(expressInvoice({ exactLoadType: typed }), printed),
    htmlContentGeneratorOfShipment(order, {}),
  ]) {
    expect(page).toContain(safe)
    expect(page).not.toContain('<script')
  }
})
