import { orderText } from '#/core/language'
import { riyals, round } from '#/core/money'
import { type Language, language, setLanguage } from '#/core/translations'
import { workersOf } from '#/documents/amounts'
import type { BilledCustomer, ExpressInvoiceRecord, InvoiceRecord } from '#/documents/api'
import { htmlContentGenerator } from '#/documents/pages/truckInvoice'
import { workerOffers } from '../booking/catalogue'
import type { Books } from '../books'
import { translatePoints } from '../map/translatePoints'
import { type Order, truckNamesOf, truckTypeOf } from '../orders/orderBook'
import { translate } from '../texts'

/** Invoices are not stored. Each is calculated from its order, and so always agrees with what was paid. */

/** Trucks that the customer has cancelled stay on the invoice, together with their refund. */
export function truckInvoiceOf(books: Books, order: Order): InvoiceRecord {
  const { insuranceAmount = 0, discount = 0, cancelledTrucksCount = 0, totalRepaymentAmount = 0, vat } = order
  const totalPrice = riyals(order.totalPrice, totalRepaymentAmount)
  const calculatedVatAmount = totalRepaymentAmount
    ? round((totalPrice * vat) / (100 + vat), 2)
    : order.calculatedVatAmount
  const maxLoad = truckTypeOf(order)?.maximumLoad ?? ''
  const isOnCredit = order.paymentMode.includes('credit')
  return {
    ...commonTo(books, order),
    ...truckNamesOf(order),
    maxLoad,
    maxLoadAr: translate(maxLoad, 'ara'),
    maxLoadUrdu: translate(maxLoad, 'urd'),
    trucksCount: order.trucksCount + cancelledTrucksCount,
    price: riyals(totalPrice, -calculatedVatAmount, -insuranceAmount, discount),
    labourPrice: order.labourPrice,
    labourPriceOptionID: order.labourPriceOptionID,
    insuranceAmount,
    discount,
    vatPercentage: vat,
    calculatedVatAmount,
    totalPrice,
    ...(order.isPaid && { [isOnCredit ? 'credit' : 'online']: totalPrice }),
    ...(cancelledTrucksCount > 0 && { cancelledTrucksCount, totalRepaymentAmount }),
    distance: order.distance,
    typeOfLoad: typeof order.typeOfLoad === 'string' ? order.typeOfLoad : order.typeOfLoad.nameen,
    exactLoadType: order.exactLoadType,
    driverDetails: order.trips.map(({ offer: { driverName, driverLicenceNumber, plateNumber } }) => ({
      driverName,
      driverLicenceNumber,
      plateNumber,
      truckSize: order.truckSize,
    })),
  }
}

export function expressInvoiceOf(books: Books, order: Order): ExpressInvoiceRecord {
  const { invoiceDetails: bill } = order
  if (!bill) throw new Error(`Shipment ${order.orderID} has no bill.`)
  return {
    ...commonTo(books, order),
    eachSizeParams: bill.eachSizeParams,
    price: bill.basePrice,
    commissionOnPackets: bill.commissionOnPackets,
    insuranceAmount: bill.insuranceAmount,
    discount: bill.discountOnPackets,
    vatPercentage: bill.vat,
    vatAmount: bill.vatAmount,
    totalPrice: bill.totalPrice,
    exactLoadType: order.description ?? '',
    valueOfGoods: Number(order.valueOfGoods),
  }
}

function commonTo(books: Books, order: Order) {
  const { orderID, paymentMode, pickupLocation, targetLocation, date, userID, customerID = userID } = order
  const { userName = '', mobileNumber = '', email, companyName, vatNumber } = books.user(customerID) ?? {}
  const userDetails: BilledCustomer = { name: userName, mobileNumber, email, companyName, vatNumber }
  return { orderID, paymentMode, pickupLocation, targetLocation, createdDate: date, userDetails }
}

/** The invoice as a page, from the same template as in the app. */
export function truckInvoicePage(books: Books, order: Order, to: Language): string {
  const before = language()
  setLanguage(to)
  try {
    const invoice = asRead(truckInvoiceOf(books, order), to)
    const { orderID: invoiceNumber, completedDate } = order
    const workers = workersOf(invoice, workerOffers())
    return htmlContentGenerator(invoice, { invoiceNumber, completedDate, workers })
  } finally {
    setLanguage(before)
  }
}

/** Translates the addresses and truck sizes of an invoice, which are stored in English. */
const asRead = (invoice: InvoiceRecord, language: Language): InvoiceRecord => ({
  ...translatePoints(invoice, language),
  driverDetails: invoice.driverDetails.map((driver) => ({ ...driver, truckSize: orderText(invoice, 'truckSize') })),
})
