import { expressApi } from '#/express/api'
import { orders, recordOf } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { balanceOf } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { bankPage, confirmAtBank, endBankPage, payBy, paymentSheet } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, openList, type Phone, test } from './phone'
import { readPdf } from './readPdf'
import { describeGoods, openShipmentPayment } from './shipmentForm'

const sheet = (phone: Phone, name: string) => phone.getByRole('dialog', { name })

/** Waits until the address under the pin is found, and confirms it. */
const confirmPlace = async (phone: Phone, city: string) => {
  await expect(phone.getByText(`${city}, Saudi Arabia`)).toBeVisible()
  await phone.button('Confirm').click()
}

/** Chooses three boxes from Riyadh to Jeddah, starting from the choice of a service. */
async function chooseBoxes(phone: Phone) {
  await phone.tab('Home').waitFor()
  // Without `isSkip`, a guest would be led to the sign-in.
  await openRoute(phone, 'InitialScreen', { isSkip: true })
  await phone.button('Send it along the way').click()
  await phone.button('Pick-up Location').click()
  await phone.button('Riyadh').click()
  await confirmPlace(phone, 'Riyadh')

  await phone.button('Drop Location').click()
  await phone.button('Riyadh').click()
  await expect(phone.getByText('cities are cannot be the same')).toBeVisible()
  await phone.field('Search').fill('jeddo')
  await expect(phone.getByText('Sorry, no locations found')).toBeVisible()
  await phone.field('Search').fill('jed')
  await phone.button('Jeddah').click()
  await confirmPlace(phone, 'Jeddah')
  const consignee = sheet(phone, 'Consignee Information')
  await phone.field('Name').fill('Huda Al Amri')
  await phone.field('Mobile Number').fill('٥١٢٣٤٥٦٧٨')
  await consignee.getByRole('button', { name: 'Confirm' }).click()
  await expect(phone.field('Mobile Number')).toHaveAttribute('aria-invalid', 'true')
  await phone.field('Mobile Number').fill('٠٥١٢٣٤٥٦٧٨')
  await consignee.getByRole('button', { name: 'Confirm' }).click()

  await phone.button('More').nth(2).click()
  await phone.button('More').first().dblclick()
  await phone.button('Next').click()
  await expect(phone.getByText('Select Pick-up Date')).toBeVisible()
}

/** Checks that the page of the new order is open. */
const expectPlacedShipment = (phone: Phone) => expect(phone.getByRole('heading', { name: /^Order #/ })).toBeVisible()

/** Saves the waybill, and returns its text. */
async function waybill(phone: Phone) {
  const download = phone.waitForEvent('download')
  await phone.button(/^Click to Download Shipment/).click()
  return (await readPdf(await (await download).path())).text
}

const hasReached = (phone: Phone, steps: string) =>
  expect(phone.getByRole('img', { name: new RegExp(`^Done: ${steps}(\\.|$)`) }).filter({ visible: true })).toBeVisible()

async function openIn(phone: Phone, list: string, orderID: string) {
  await openList(phone, list)
  await phone.button(`Order No. - ${orderID}`).click()
}

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('sends three boxes and pays them by card and wallet', async ({ phone, services }) => {
    await chooseBoxes(phone)
    await describeGoods(phone)
    await openShipmentPayment(phone)
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    await phone.button('Continue').dblclick()
    await expectPlacedShipment(phone)

    const riyadh = {
      city: 'Riyadh',
      address: 'Riyadh, Saudi Arabia',
      lat: expect.any(Number),
      long: expect.any(Number),
    }
    const jeddah = { ...riyadh, city: 'Jeddah', address: 'Jeddah, Saudi Arabia' }
    const point = { type: 'Point', coordinates: [expect.any(Number), expect.any(Number)] }
    const [price] = services.received(expressApi.priceOfPacket)
    const size = [
      { size: 'small', quantity: 2 },
      { size: 'large', quantity: 1 },
    ]
    expect(price).toEqual({
      userID: 'USR1001',
      size,
      typeOfTruck: 'cold',
      valueOfGoods: '1500',
      listOfCities: [{ regions: expect.arrayContaining(['Riyadh']) }, { regions: expect.arrayContaining(['Jeddah']) }],
      listOfCountries: ['SA', 'SA'],
    })
    const placed = services.received(expressApi.placePacket)
    expect(placed).toHaveLength(1)
    const total = placed[0]?.price
    expect(placed[0]).toEqual({
      userID: 'USR1001',
      lat: 24.7136,
      long: 46.6753,
      userCity: 'Riyadh',
      userAddress: expect.any(String),
      size,
      fromCity: 'Riyadh',
      fromLocation: [riyadh],
      toCity: 'Jeddah',
      toLocation: [jeddah],
      responsiblePersonName: 'Huda Al Amri',
      responsiblePersonMobileNumber: '0512345678',
      pickupDate: { day: 22, month: 12, year: 2026, startTime: '3:45 PM', endTime: '11:00 PM' },
      pickupTimeSlot: '3:45 PM - 11:00 PM',
      description: 'Shoes',
      loadValue: '1500',
      typeOfTruck: 'cold',
      listOfCountries: ['SA', 'SA'],
      pickupPoints: point,
      deliveryPoints1: point,
      price: expect.any(Number),
      insuranceAmount: 1.5,
      distance: expect.any(Number),
      listOfMinutes: [expect.any(Number)],
      image: expect.objectContaining({ name: 'packetImg.png', type: 'image/jpeg' }),
      invoiceDetails: expect.objectContaining({ totalPrice: total, paymentMode: ['4242', 'wallet'] }),
      paymentMode: ['4242', 'wallet'],
      priceToken: expect.any(String),
      cvv: '123',
    })
    expect(orders(services.books).at(-1)).toMatchObject({ type: 'packet', list: 'requested', totalPrice: total, size })

    // The form for the next shipment is empty.
    await phone.back()
    await expect(phone.button('Pick-up Location')).toBeVisible()
    await expect(phone.button('Fewer').first()).toBeDisabled()
  })

  test('pays the price that is shown, and only once', async ({ phone, services }) => {
    await chooseBoxes(phone)
    await describeGoods(phone)
    const arrive = hold(phone, services, expressApi.priceOfPacket)
    await phone.button(/^Deliver Before/).click()
    await phone.getByRole('radio', { name: 'Normal' }).click()
    await arrive()

    // The invoice waits while the sheet for another picture is open, and opens if no answer was changed.
    const arriveAgain = hold(phone, services, expressApi.priceOfPacket)
    await phone.button(/^Deliver Before/).click()
    await phone.getByRole('radio', { name: 'Normal' }).click()
    await phone.button('Upload Picture').click()
    await expect(phone.button('Gallery')).toBeVisible()
    await arriveAgain()
    await phone.back()
    await phone.button('Pay now').click()
    await paymentSheet(phone)
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    const place = hold(phone, services, expressApi.placePacket)
    await phone.button('Continue').dblclick()
    await place.asked
    // The form is visible again, but nothing that he changes now would be sent.
    await phone.getByRole('radio', { name: 'Cold' }).click({ force: true })
    await expect(phone.getByRole('radio', { name: 'Normal' })).toBeChecked()
    await place()
    await expectPlacedShipment(phone)
    expect(services.received(expressApi.priceOfPacket)).toMatchObject([
      { typeOfTruck: 'cold' },
      { typeOfTruck: 'normal' },
    ])
    expect(services.received(expressApi.placePacket)).toHaveLength(1)
  })

  test('confirms a mada card with the bank, after adding another card on the way', async ({ phone, services }) => {
    await chooseBoxes(phone)
    await describeGoods(phone)
    await openShipmentPayment(phone)
    await payBy(phone, 'Add Card')
    await (await bankPage(phone)).getByRole('button', { name: 'Fill in a sample card' }).click()
    await endBankPage(phone, 'Add card', 'Your card has been added')
    await payBy(phone, /1881$/)
    await phone.field('Enter CVV').fill('123')
    await phone.button('Continue').click()
    await confirmAtBank(phone)
    await expectPlacedShipment(phone)
    expect(services.received(expressApi.placePacket)).toMatchObject([{ paymentMode: ['1881', 'wallet'] }])
  })

  test('finds the form still filled in, except for a slot that has passed', async ({ phone, services }) => {
    await chooseBoxes(phone)
    await describeGoods(phone)
    await phone.button('Back').click()
    await phone.button('Edit').click()
    await phone.field('Name').fill('')
    await phone.back()
    await phone.button('Edit').click()
    await expect(phone.field('Name')).toHaveValue('Huda Al Amri')
    await phone.button(/^Contacts/).click()
    await phone.button(/^Allow/).click()
    await phone.button(/\+966 54 555 0119$/).click()
    await expect(phone.field('Mobile Number')).toHaveValue('0545550119')
    await phone.back()
    await phone.pass({ days: 1 })
    await phone.button('Next').click()
    await expect(phone.field('Declared Value')).toHaveValue('1500')
    await phone.button(/^Deliver Before/).click()
    await expect(phone.getByText('Sorry! Selected slot is not Available')).toBeVisible()
    await phone.getByRole('radio', { name: '23 Wednesday' }).click()
    await phone.getByRole('radio', { name: /^Evening/ }).click()
    await phone.button('Deliver Before 26-12-2026 Confirm').click()
    await phone.button('Pay now').click()
    await payBy(phone, 'STC PAY')
    await phone.pass({ hours: 7 })
    await phone.button('Continue').click()
    await expect(phone.getByText('Please select new slot and continue')).toBeVisible()
    await expect(phone.getByRole('radio', { name: '24 Thursday' })).not.toBeChecked()
    expect(services.received(expressApi.stcPayRequestForPacketPlacement)).toEqual([])

    // Leaving the shipment by the back key clears the form.
    await phone.back()
    await expect(phone.button('Next')).toBeVisible()
    await phone.back()
    await expect(phone.button('Next')).toHaveCount(0)
    await chooseBoxes(phone)
    await expect(phone.field('Declared Value')).toHaveValue('')
  })

  test('pays with STC Pay what the wallet does not cover, and follows the boxes', async ({ phone, services }) => {
    await chooseBoxes(phone)
    await describeGoods(phone)
    await openShipmentPayment(phone)
    await payBy(phone, 'STC PAY')
    await phone.button('Continue').click()
    await phone.field('Phone Number').fill('500000001')
    await phone.button('Confirm').click()
    await phone.field('Verification Code').fill(await phone.code())
    await phone.button('Confirm').click()
    await expectPlacedShipment(phone)
    const [placed] = services.received(expressApi.placePacket)
    expect(placed).toMatchObject({
      paymentMode: ['stcpay', 'wallet'],
      stcPayDetails: { wallet: 'yes', mobileNumber: '500000001' },
    })
    expect(placed).not.toHaveProperty('cvv')
    expect(await waybill(phone)).toContain('Huda Al Amri')

    const orderID = orders(services.books).at(-1)?.orderID ?? ''
    services.drive(orderID, 'finish')
    await hasReached(phone, 'Accepted, Pick-up, Delivery')
    await phone.tab('Orders').click()
    await openIn(phone, 'Completed', orderID)
    await hasReached(phone, 'Accepted, Pick-up, Delivery')
  })

  test.describe('with an iPhone', () => {
    test.use({ os: 'ios' })

    test('pays with Apple Pay', async ({ phone, services }) => {
      await chooseBoxes(phone)
      await describeGoods(phone)
      await openShipmentPayment(phone)
      await payBy(phone, 'Apple Pay')
      // The second press of a double tap must not pay: Apple's button lies where this one was.
      await phone.button('Continue').dblclick({ delay: 150 })
      await phone.button('Pay with Passcode').click()
      await expectPlacedShipment(phone)
      expect(services.received(expressApi.placeApplePayCompletePacket)).toMatchObject([
        {
          wallet: 'yes',
          walletAmount: 120.5,
          placeOrderDetails: { paymentMode: ['applepay', 'wallet'], fromCity: 'Riyadh', listOfCountries: ['SA', 'SA'] },
        },
      ])
    })

    test('does not pay for a window that has passed while Apple’s sheet was open', async ({ phone, services }) => {
      await chooseBoxes(phone)
      await describeGoods(phone)
      await openShipmentPayment(phone)
      await payBy(phone, 'Apple Pay')
      await phone.button('Continue').click()
      await phone.button('Pay with Passcode').waitFor()
      const before = balanceOf(services.books, 'USR1001')
      await phone.pass({ days: 1 })
      await phone.button('Pay with Passcode').click()
      await expect(phone.getByText('This pickup time has passed. Please select another.')).toBeVisible()
      expect(balanceOf(services.books, 'USR1001')).toBe(before)
    })
  })
})

test.describe('a company', () => {
  test.use({ signedInAs: '0500000003' })

  for (const { way, paid } of [
    { way: 'its credit', paid: { paymentMode: ['credit'] } },
    { way: 'its wallet', paid: { paymentMode: ['wallet'], cvv: 'null' } },
  ]) {
    test(`pays with ${way}`, async ({ phone, services }) => {
      await chooseBoxes(phone)
      await describeGoods(phone)
      await openShipmentPayment(phone)
      if (way === 'its credit') await payBy(phone, 'Credit')
      else await phone.getByRole('switch').click()
      await phone.button('Continue').click()
      await expectPlacedShipment(phone)
      expect(services.received(expressApi.placePacket)).toMatchObject([paid])
    })
  }
})

test('a guest signs in on the form, and his place goes out with the order', async ({ phone, services }) => {
  await phone.button('Skip').click()
  await phone.button('Don’t allow').click()
  await chooseBoxes(phone)
  await phone.button('Confirm').click()
  await phone.field('Mobile Number').fill('500000003')
  await phone.button('Get OTP').click()
  await expect(phone.getByText('Hello, Khalid Al Otaibi')).toBeVisible()

  await describeGoods(phone)
  await openShipmentPayment(phone)
  await payBy(phone, 'Credit')
  await phone.button('Continue').click()
  await expectPlacedShipment(phone)
  expect(services.received(expressApi.placePacket)).toMatchObject([{ lat: 24.7136, userCity: 'Riyadh' }])
})

test.describe('a shipment', () => {
  test.use({ signedInAs: '0500000003' })
  // These tests open many pages: on a busy machine they can take more than a minute.
  test.slow()

  /** Adds a shipment of three boxes, and removes all other orders. */
  function begin({ books }: Services) {
    orders(books).length = 0
    const boxes = [
      { size: 'small' as const, quantity: 2 },
      { size: 'large' as const, quantity: 1 },
    ]
    return addOrder(books, { userID: 'USR1003', from: 'Al Olaya', boxes })
  }

  test('gets another recipient, whom the waybill then names', async ({ phone, services }) => {
    const order = begin(services)
    await phone.tab('Orders').click()
    await openIn(phone, 'Requested', order.orderID)
    await expect(phone.getByText('25-12-2026')).toBeVisible()

    await phone.button('Edit').click()
    await phone.field('Name').fill('Noura Al Harbi')
    await phone.field('Mobile Number').fill('٥١٢٣٤٥٦٧٨')
    await phone.button('Confirm').click()
    await expect(phone.field('Mobile Number')).toHaveAttribute('aria-invalid', 'true')
    await phone.field('Mobile Number').fill('٠٥١٢٣٤٥٦٧٨')
    services.fail(expressApi.addMobileNumberInOrdersForPackets, { error: 'Closed for prayer' }, 1)
    await phone.button('Confirm').click()
    await expect(phone.getByText('Closed for prayer')).toBeVisible()
    await phone.button('Confirm').dblclick()
    await expect(phone.getByText('Details Updated successfully')).toBeVisible()
    await expect(phone.getByRole('dialog')).toBeHidden()
    expect(services.received(expressApi.addMobileNumberInOrdersForPackets)).toHaveLength(2)
    expect(order.targetLocation).toMatchObject([
      { responsiblePersonName: 'Noura Al Harbi', mobileNumber: '0512345678' },
    ])
    await phone.button('Edit').click()
    await phone.field('Name').fill('Somebody')
    await phone.back()
    await phone.button('Edit').click()
    await expect(phone.field('Name')).toHaveValue('Noura Al Harbi')
    await phone.back()

    expect(await waybill(phone)).toContain('Noura Al Harbi')
  })

  test('is followed from its request to its delivery', async ({ phone, services }) => {
    const { orderID, totalPrice } = begin(services)
    await phone.tab('Orders').click()
    await phone.button(`Order No. - ${orderID}`).click()
    await expect(phone.getByText('Request has been sent to Drivers')).toBeVisible()
    services.drive(orderID, 'start')
    await hasReached(phone, 'Accepted')
    await expect(phone.getByText('Request has been sent to Drivers')).toHaveCount(0)
    await phone.button('Back').click()
    await openIn(phone, 'Current', orderID)
    await hasReached(phone, 'Accepted')
    await phone.button('Back').click()
    services.drive(orderID, 'pick up')
    await openIn(phone, 'Current', orderID)
    await hasReached(phone, 'Accepted, Pick-up')
    await phone.button('Track in map').click()
    await expect(phone.getByRole('img', { name: 'driver', exact: true })).toBeVisible()
    await phone.back()
    await phone.button('Invoice').click()
    await expect(phone.getByText(`Total ${totalPrice} SR`)).toBeVisible()
    await expect(phone.button('Download')).toHaveCount(0)
    await phone.back()

    services.drive(orderID, 'finish')
    await hasReached(phone, 'Accepted, Pick-up, Delivery')
    await phone.button('Back').click()
    await openIn(phone, 'Completed', orderID)
    await hasReached(phone, 'Accepted, Pick-up, Delivery')
    await phone.button('Invoice').click()
    await expect(phone.button('Download')).toBeVisible()

    // The company's summary shows the same shipment to colleagues, without a button for help.
    await openRoute(phone, 'ExpressOrderSummaryScreen', { orderID })
    await hasReached(phone, 'Accepted, Pick-up, Delivery')
    await expect(phone.button('Need Help ?')).toHaveCount(0)
  })

  test('is cancelled once, and its price refunded', async ({ phone, services }) => {
    const order = begin(services)
    const { orderID, totalPrice } = order
    const balance = balanceOf(services.books, 'USR1003')
    await phone.tab('Orders').click()
    await expect(phone.button(`Order No. - ${orderID}`)).toBeVisible()
    await openRoute(phone, 'CancelExpressOrder', {
      order: recordOf(order),
      driverID: '',
      driverCount: 1,
      type: 'Cancel Request',
      label: 'Cancel_Request',
      subject: { id: 'HLP13', eng: 'I no longer need it', ar: '', urdu: '' },
    })
    services.fail(expressApi.userCancellationOfPacket, { error: 'Closed for prayer' }, 1)
    await phone.button('Cancel Request').click()
    await expect(phone.getByText('Closed for prayer')).toBeVisible()
    await phone.button('Cancel Request').dblclick()
    await expect(phone.getByText('Your order cancelled successfully')).toBeVisible()
    expect(services.received(expressApi.userCancellationOfPacket)).toEqual([
      expect.objectContaining({ orderID, reasonForCancellation: 'I no longer need it' }),
      expect.objectContaining({ orderID }),
    ])
    expect(balanceOf(services.books, 'USR1003') - balance).toBeCloseTo(totalPrice, 5)
    await expect(phone.getByText("You haven't placed any order")).toBeVisible()
    await openList(phone, 'Cancelled')
    await expect(phone.button(`Order No. - ${orderID}`)).toBeVisible()
  })
})
