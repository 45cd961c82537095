import { get, postForm } from '#/core/client'
import type { LocationEntry } from '#/core/records'

/** The calls for invoices, for the list of a day's invoices, and for PDF files. */

/** An invoice in the list of a day. */
export type InvoiceListEntry = { invoiceID: string; orderID: string; totalPrice: number; type?: 'packet' }

export type BilledCustomer = {
  name: string
  mobileNumber: string
  email?: string
  companyName?: string
  vatNumber?: string
}

/** The invoice of a truck order, in riyals. */
export type InvoiceRecord = {
  orderID: string
  truckSize: string
  truckSizeAr?: string
  truckSizeUrdu?: string
  truckType: string
  truckTypeAr?: string
  truckTypeUrdu?: string
  maxLoad: string
  maxLoadAr?: string
  maxLoadUrdu?: string
  trucksCount: number
  /** All trucks with their workers, before insurance, discount and VAT. */
  price: number
  /** The price of the workers for one truck. */
  labourPrice?: number
  labourPriceOptionID?: string
  insuranceAmount?: number
  discount?: number
  vatPercentage: number
  calculatedVatAmount: number
  totalPrice: number
  paymentMode?: string[]
  online?: number
  credit?: number
  cancelledTrucksCount?: number
  /** With VAT. */
  totalRepaymentAmount?: number
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  createdDate: string
  distance?: number
  typeOfLoad: string
  /** The customer's own description of the load. */
  exactLoadType?: string
  userDetails: BilledCustomer
  driverDetails: { driverName: string; driverLicenceNumber: string; plateNumber: string; truckSize: string }[]
}

/** The invoice of an express order, in riyals. */
export type ExpressInvoiceRecord = {
  orderID: string
  /** The number of boxes of each size, in the order in which they are shown. */
  eachSizeParams?: Partial<Record<'small' | 'medium' | 'large', { quantity: number }>>
  /** The price of the boxes, before commission, insurance, discount and VAT. */
  price: number
  commissionOnPackets: number
  insuranceAmount?: number
  discount?: number
  vatPercentage: number
  vatAmount: number
  totalPrice: number
  paymentMode: string[]
  exactLoadType: string
  valueOfGoods: number
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  createdDate: string
  userDetails: BilledCustomer
}

export const documentsApi = {
  /** The invoices of one day in the phone's time zone. */
  listOfInvoiceOfUser: get<{ userID: string; day: number; month: number; year: number }, InvoiceListEntry[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/listOfInvoiceOfUser',
  ),
  /** A guest, who has no id, reads the invoice of a shared order. */
  specificInvoiceOfUser: get<{ userID: string | null; invoiceID: string }, InvoiceRecord>(
    'BASE_API_ORDERS',
    '/api/v1/order/specificInvoiceOfUser',
  ),
  getDetailsOfSpecificInvoiceOfUserForPackets: get<{ userID: string | null; invoiceID: string }, ExpressInvoiceRecord>(
    'BASE_API_ORDERS',
    '/api/v1/order/getDetailsOfSpecificInvoiceOfUserForPackets',
  ),
  /** The invoice of a truck order as a PDF. The service writes its page. */
  OrderInvoice: get<{ orderID: string }, { url: string }>('BASE_API_ORDERS', '/api/v1/order/OrderInvoice'),
  /**
   * These turn a page of the app into a PDF and return its address. `invoicePdf` takes the order's id as its
   * `invoiceID`.
   */
  invoicePdf: postForm<{ invoiceID: string; html: string }, string>('BASE_API_ORDERS', '/api/v1/order/invoicePdf'),
  generateInvoicePdfForPackets: postForm<{ invoiceID: string; html: string }, string>(
    'BASE_API_ORDERS',
    '/api/v1/order/generateInvoicePdfForPackets',
  ),
  generateDownloadShipmentPDF: postForm<{ userID: string; orderID: string; html: string }, string>(
    'BASE_API_ORDERS',
    '/api/v1/order/generateDownloadShipmentPDF',
  ),
}
