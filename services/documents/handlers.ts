import dayjs from 'dayjs'
import { riyals } from '#/core/money'
import type { documentsApi } from '#/documents/api'
import type { Books } from '../books'
import { colleaguesOf } from '../company/people'
import { type Handlers, Refused } from '../handlers'
import { type Order, orderOf, orders, ordersOf, peopleOf } from '../orders/orderBook'
import { expressInvoiceOf, truckInvoiceOf, truckInvoicePage } from './invoices'
import { printFile } from './printFile'

/**
 * The orders of a user that have an invoice: all but cancelled ones, which have a receipt instead, and trips, which
 * were paid with their package.
 */
const invoicedOf = (books: Books, userID: string) =>
  ordersOf(books, userID).filter(({ list, tripID }) => list !== 'cancelled' && !tripID)

/** The order of an invoice. Its customer's colleagues may see it, and until the delivery everybody with its link. */
function orderBehind(books: Books, { userID, invoiceID }: { userID: string | null; invoiceID: string }): Order {
  const order = orders(books).find((one) => one.invoiceID === invoiceID)
  const isShared = order?.list === 'requested' || order?.list === 'current'
  const isOwn = order && userID && colleaguesOf(books, userID).some((one) => peopleOf(order).includes(one))
  if (!order || !(isOwn || isShared)) throw new Refused('This order is not among yours.')
  return order
}

export const documentsHandlers: Handlers<typeof documentsApi> = {
  listOfInvoiceOfUser: ({ userID, day, month, year }, books) =>
    invoicedOf(books, userID)
      .filter(({ date }) => dayjs(date).format('D-M-YYYY') === `${day}-${month}-${year}`)
      .map(({ invoiceID, orderID, totalPrice, totalRepaymentAmount = 0, type }) => ({
        invoiceID,
        orderID,
        totalPrice: riyals(totalPrice, totalRepaymentAmount),
        type,
      })),

  specificInvoiceOfUser: (asked, books) => truckInvoiceOf(books, orderBehind(books, asked)),
  getDetailsOfSpecificInvoiceOfUserForPackets: (asked, books) => expressInvoiceOf(books, orderBehind(books, asked)),

  OrderInvoice: async ({ orderID }, books, { language }) => {
    const order = orderOf(books, orderID)
    if (!order) throw new Refused('This order is not among yours.')
    return { url: await printFile(books, orderID, truckInvoicePage(books, order, language)) }
  },

  invoicePdf: ({ invoiceID, html }, books) => printFile(books, invoiceID, html),
  generateInvoicePdfForPackets: ({ invoiceID, html }, books) => printFile(books, invoiceID, html),
  generateDownloadShipmentPDF: ({ orderID, html }, books) => printFile(books, orderID, html),
}
