import { documentsApi } from '#/documents/api'
import { orders } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { openRoute } from './openRoute'
import { expect, hold, type Phone, test } from './phone'
import { readPdf, squaresOf } from './readPdf'

test.use({ signedInAs: '0500000001' })

/** Presses the button that saves a document, and returns the file's name and contents. */
async function save(phone: Phone, button: string) {
  const download = phone.waitForEvent('download')
  await phone.button(button).click()
  const file = await download
  return { name: file.suggestedFilename(), ...(await readPdf(await file.path())) }
}

const openWallet = (phone: Phone) => phone.getByRole('tab').last().click()

test('the open list of invoices has that of an order which was placed meanwhile', async ({ phone, services }) => {
  await openWallet(phone)
  await openRoute(phone, 'StatementScreen')
  await phone.button('Today').click()
  await expect(phone.button(/^Invoice : /).first()).toBeVisible()
  await phone.getByRole('tab').first().click()
  const { invoiceID } = addOrder(services.books, { userID: 'USR1001', list: 'current' })
  await openWallet(phone)
  await expect(phone.button(String(invoiceID))).toBeVisible()
})

test('finds the invoice of a truck order by its day, and saves it', async ({ phone, services }) => {
  const order = addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo: 1, trucks: 2 })
  const { orderID, invoiceID, totalPrice, calculatedVatAmount } = order

  await openWallet(phone)
  await openRoute(phone, 'StatementScreen')
  await phone.button('Yesterday').click()
  await phone.button(`${invoiceID} ${totalPrice} SR`).click()
  await expect(phone.getByText(`Total ${totalPrice} SR`)).toBeVisible()
  await expect(phone.getByText('Al Malqa, Riyadh')).toBeVisible()

  const file = await save(phone, 'Download')
  await expect(phone.getByText('File downloaded successfully')).toBeVisible()
  expect(file.name).toMatch(new RegExp(`^\\d{13}${orderID}\\.pdf$`))
  expect(file.text).toContain(`VAT (15%) ${calculatedVatAmount}`)
  expect(file.text).toContain(`Total ${totalPrice} SR`)
  expect(file.text).toContain(`For More information logon ${services.url}`)
  expect(file.squares).toBe(
    squaresOf(`Date and Time - 21 Dec 2026, 12:30 PM
Seller's Name - Tovrak
VAT No. of Seller: 300000000000003
Invoice No. - ${orderID}
Order No. - ${orderID}
Load Type - furniture
Quantity - 2
Price(without VAT) - ${(totalPrice - calculatedVatAmount).toFixed(2)}
VAT total - ${calculatedVatAmount}
Total(with VAT) - ${totalPrice} SR
Name - Faisal Al Harbi
Phone No. - 966500000001
Email-ID - faisal@example.sa
`),
  )
})

test.describe('in Arabic, on an iPhone', () => {
  test.use({ language: 'ara', os: 'ios' })

  test('saves the invoice of a shipment, and shows the file', async ({ phone, services }) => {
    const boxes = [
      { size: 'small' as const, quantity: 2 },
      { size: 'large' as const, quantity: 1 },
    ]
    const order = addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo: 1, load: 'Books', boxes })
    const { orderID, invoiceID, totalPrice, calculatedVatAmount, completedDate } = order

    await openWallet(phone)
    await openRoute(phone, 'ExpressInvoiceScreen', { invoiceID, completedDate })
    await expect(phone.getByText(`الاجمالي ${totalPrice} ريال`)).toBeVisible()

    const file = await save(phone, 'تنزيل')
    await expect(phone.getByRole('dialog', { name: `${invoiceID}.pdf` }).locator('canvas')).toBeVisible()
    expect(file.name).toBe(`${invoiceID}.pdf`)
    expect(file.text).toContain(String(totalPrice))
    expect(file.squares).toBe(
      squaresOf(`Date and Time - 21 Dec 2026, 12:30 PM
Seller's Name - Tovrak
VAT No. of Seller: 300000000000003
Invoice No. - ${invoiceID}
Order No. - ${orderID}
small box - 2
large box - 1
Item Description - Books
Price(without VAT) - ${(totalPrice - calculatedVatAmount).toFixed(2)}
VAT total - ${calculatedVatAmount}
Total(with VAT) -  ${totalPrice} ريال
Name - Faisal Al Harbi
Phone No. - 966500000001
Email-ID - faisal@example.sa
`),
    )
    await phone.button('تم').click()
    await expect(phone.getByText(`الاجمالي ${totalPrice} ريال`)).toBeVisible()

    // If the customer has changed the tab meanwhile, the file is saved but not shown.
    const answer = hold(phone, services, documentsApi.generateInvoicePdfForPackets)
    const download = phone.waitForEvent('download')
    await phone.button('تنزيل').click()
    await phone.getByRole('tab').first().click()
    await answer()
    await download
    await expect(phone.getByText('تم تنزيل الملف بنجاح')).toBeVisible()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
  })
})

test('shows the refund for a cancelled truck', async ({ phone, services }) => {
  const more = { cancelledTrucksCount: 1, totalRepaymentAmount: 230, labourPriceOptionID: 'LAB2', labourPrice: 50 }
  const order = addOrder(services.books, { userID: 'USR1001', list: 'completed', more })
  await openWallet(phone)
  await openRoute(phone, 'InvoiceScreen', { invoiceID: order, noDownload: true })
  await expect(phone.getByText('Cancelled Trucks')).toBeVisible()
  await expect(phone.getByText('180.00')).toBeVisible()
  await expect(phone.getByText('Total Refund Amount - 230 SR')).toBeVisible()
  await expect(phone.button('Download')).toHaveCount(0)
})

test('reports a file that cannot be loaded, and saves it at the second try', async ({ phone, services }) => {
  const order = addOrder(services.books, { userID: 'USR1001' })
  services.fail(documentsApi.specificInvoiceOfUser, 'dropped')
  services.fail(documentsApi.OrderInvoice, 'broken', 1)
  await openWallet(phone)
  await openRoute(phone, 'InvoiceScreen', { invoiceID: order })
  await phone.button('Download').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  // The file can be saved even if the invoice itself cannot be shown.
  expect((await save(phone, 'Download')).text).toContain(`Total ${order.totalPrice} SR`)
})

test('offers the right days, also right after midnight', async ({ phone, services }) => {
  const untilMidnight = Date.parse('2026-12-23T00:00:00+03:00') - (await phone.evaluate(() => Date.now()))
  await phone.pass({ minutes: untilMidnight / 60_000 - 0.3 })
  await openWallet(phone)
  await openRoute(phone, 'StatementScreen')
  await expect(phone.button('20-December-2026')).toBeVisible()
  await phone.pass({ minutes: 0.4 })
  await expect(phone.button('21-December-2026')).toBeVisible()
  await phone.button('21-December-2026').click()
  await expect(phone.getByText('No invoices')).toBeVisible()
  expect(services.received(documentsApi.listOfInvoiceOfUser)).toMatchObject([{ day: '21' }])
})

test('chooses a past day on the calendar, where future days are disabled', async ({ phone, services }) => {
  orders(services.books).length = 0
  await openWallet(phone)
  await openRoute(phone, 'StatementScreen')
  await phone.button('Select Date').click()
  await phone.button('Go').click()
  await expect(phone.getByText('Please select date')).toBeVisible()
  await phone.button('OK').click()
  await expect(phone.button('23 December 2026')).toBeDisabled()
  await phone.button('Previous').click()
  await phone.button(/^5 November/).click()
  await phone.button('Go').click()
  await expect(phone.getByText("Sorry, you haven't placed any orders on this date")).toBeVisible()
  expect(services.received(documentsApi.listOfInvoiceOfUser)).toMatchObject([{ day: '5', month: '11', year: '2026' }])
  await phone.button('Back').click()
  await phone.button('Select Date').click()
  await expect(phone.button(/^5 November/)).toHaveAttribute('aria-selected', 'true')
})
