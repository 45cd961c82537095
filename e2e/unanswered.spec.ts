import { placementApi } from '#/booking/placement/api'
import { contractsApi } from '#/contracts/api'
import type { Call } from '#/core/client'
import { expressApi } from '#/express/api'
import { ordersApi } from '#/orders/api'
import { paymentsApi } from '#/payments/api'
import { tripsApi } from '#/trips/api'
import { packagesApi } from '#/trips/packages/api'
import type { Books } from '../services/books'
import { contractsOf } from '../services/contracts/contracts'
import { orders } from '../services/orders/orderBook'
import { balanceOf } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { packagesOf } from '../services/trips/packages'
import {
  bankPage,
  continueWithoutAnswer,
  fillForm,
  find,
  lostAnswerQuestion,
  openPayment,
  openPlanPayment,
  payBy,
  sendTo,
  standHere,
} from './bookingForm'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import { expect, hold, type Phone, test } from './phone'
import { openPricedContract, openPricedPackage } from './pricedPlans'
import { describeGoods, openShipmentPayment } from './shipmentForm'

/** Purchases whose answer is lost. The customer is asked before he buys something of the same kind again. */

const [individual, owner] = ['USR1001', 'USR1003']

const payByCard = async (phone: Phone, card = /4242$/) => {
  await payBy(phone, card)
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
}

type PurchaseKind = {
  kind: string
  signedInAs: string
  /** The request that pays for the purchase. */
  call: Call
  /** The call that loads the list of such purchases, and the title of that list. */
  list: Call
  title: string
  /** Goes from the first screen to the one where the customer pays. */
  open: (phone: Phone, services: Services) => Promise<unknown>
  pay: (phone: Phone) => Promise<void>
  /** The number of such purchases in the books, or the balance after top-ups. */
  bought: (books: Books) => number
  /** The text after a second purchase. The services refuse it if its price has already been paid. */
  second: string | RegExp
  /** What the customer reads if no answer comes. */
  lost?: string
}

/** What packages of trips and contracts have in common. */
const monthlyPlan = {
  signedInAs: '0500000003',
  pay: async (phone: Phone) => {
    await openPlanPayment(phone)
    await payByCard(phone)
  },
  second: 'This price has been paid already. You find the plan in your list.',
}

const purchaseKinds: PurchaseKind[] = [
  {
    kind: 'trucks',
    signedInAs: '0500000001',
    call: placementApi.placeOrder,
    list: ordersApi.userRequestedOrders,
    title: 'My Orders',
    open: async (phone) => {
      await fillForm(phone)
      await sendTo(phone)
    },
    pay: async (phone) => {
      await openPayment(phone)
      await payByCard(phone)
    },
    bought: (books) => orders(books).length,
    second: 'This order has already been placed. You find it among your orders.',
  },
  {
    kind: 'boxes',
    signedInAs: '0500000001',
    call: expressApi.placePacket,
    list: ordersApi.userRequestedOrders,
    title: 'My Orders',
    open: async (phone, { books }) => {
      await expect(phone.button('Enter Pickup Location')).toBeVisible()
      await openRoute(phone, 'ShipmentInfoScreen', everyRoute(books, individual).ShipmentInfoScreen)
      await describeGoods(phone)
    },
    pay: async (phone) => {
      await openShipmentPayment(phone)
      await payByCard(phone)
    },
    bought: (books) => orders(books).length,
    second: /^Order #/,
  },
  {
    kind: 'trips',
    signedInAs: '0500000003',
    call: tripsApi.placeMonthlyTripOrder,
    list: ordersApi.userRequestedOrders,
    title: 'My Orders',
    open: async (phone) => {
      await phone.button(/^Trips package/i).click()
      await phone.button('Schedule Trips').first().click()
      await standHere(phone)
      await phone.button('Confirm Pickup').click()
      await phone.button('Drop Location').click()
      await find(phone, 'Kingdom Centre')
      await phone.button('Confirm Drop Location').click()
    },
    pay: (phone) => phone.button('Confirm Booking').click(),
    bought: (books) => orders(books).length,
    second: /^Your trip is booked/,
    lost: 'Your request may have arrived all the same. Have a look before you send it again.',
  },
  {
    ...monthlyPlan,
    kind: 'packages',
    call: packagesApi.placeMonthlyTrip,
    list: packagesApi.listOfMonthlyTrips,
    title: 'Monthly Trips Package',
    open: async (phone, services) => {
      await expect(phone.button('Monthly Rent')).toBeVisible()
      await openPricedPackage(phone, services)
    },
    bought: (books) => packagesOf(books, owner).length,
  },
  {
    ...monthlyPlan,
    kind: 'contracts',
    call: contractsApi.placeMonthlyContractUsingCardAndWallet,
    list: contractsApi.listOfMonthlyContracts,
    title: 'Monthly Contract',
    open: async (phone, services) => {
      await expect(phone.button('Monthly Rent')).toBeVisible()
      await openPricedContract(phone, services)
    },
    bought: (books) => contractsOf(books, owner).length,
  },
  {
    kind: 'top-ups',
    signedInAs: '0500000001',
    call: paymentsApi.addToWallet,
    list: paymentsApi.walletHistory,
    title: 'Wallet transactions',
    open: async (phone) => {
      await phone.tab('Wallet').click()
      await phone.button('Add Amount').click()
      await phone.field('Enter the amount').fill('100')
    },
    pay: payByCard,
    bought: (books) => balanceOf(books, individual),
    second: 'Amount added to your wallet',
  },
]

const serverIssue = (phone: Phone) => phone.getByText('Server Issue')
const mayBePaid = 'Your request may have arrived, and been paid, all the same. Have a look before you pay again.'

for (const { kind, signedInAs, call, list, title, open, pay, bought, second, lost = mayBePaid } of purchaseKinds)
  test.describe(kind, () => {
    test.use({ signedInAs })

    test('are not bought a second time without a question', async ({ phone, services }) => {
      await open(phone, services)
      const before = bought(services.books)
      services.fail(call, 'unheard', 1)
      await pay(phone)
      await expect(serverIssue(phone)).toBeVisible()
      await expect(phone.getByText(lost)).toBeVisible()
      await expect(phone.getByText('Please try again after sometime')).toHaveCount(0)
      await expect(phone.getByRole('dialog')).toHaveCount(0)
      const after = bought(services.books)
      expect(after).toBeGreaterThan(before)

      await pay(phone)
      await expect(lostAnswerQuestion(phone)).toContainText(lost)
      const read = services.received(list).length
      await phone.button('Have a look').click()
      await expect(phone.getByRole('heading', { name: title })).toBeVisible()
      await expect.poll(() => services.received(list).length).toBeGreaterThan(read)
      await phone.back()
      expect(services.received(call)).toHaveLength(1)

      // The form has not changed. The question comes again, since the list may not have been loaded.
      await pay(phone)
      await continueWithoutAnswer(phone)
      await expect(phone.getByText(second).first()).toBeVisible()
    })
  })

const wallet = ({ books }: Services) => balanceOf(books, individual)

const openTopUp = async (phone: Phone) => {
  await phone.tab('Wallet').click()
  await phone.button('Add Amount').click()
  await phone.field('Enter the amount').fill('100')
}

const signInAs = async (phone: Phone, number: string) => {
  await openRoute(phone, 'SettingsScreen')
  await phone.button('Logout').click()
  await phone.button('Yes').click()
  await signInHere(phone, number)
}

const signInHere = async (phone: Phone, number: string) => {
  await phone.getByPlaceholder('5XXXXXXXX').filter({ visible: true }).fill(number)
  await phone.button('Get OTP').click()
  await expect(phone.tab('Wallet')).toBeVisible()
}

/** The customer signs in on another phone, which ends the session on this one. */
const signOutElsewhere = async (phone: Phone, services: Services) => {
  services.emit(individual, 'DEVICE_LOGOUT', { token: 'of another phone' })
  await expect(phone.getByText(/^Someone has logged in/)).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
}

/** Pays for a top-up. The service carries it out, but the phone gets this answer instead, as from a gateway. */
async function payWithOtherAnswer(phone: Phone, status: number, json: object) {
  await phone.route(
    `**${paymentsApi.addToWallet.path}`,
    async (route) => {
      await route.fetch()
      await route.fulfill({ status, json })
    },
    { times: 1 },
  )
  await payByCard(phone)
  await expect(serverIssue(phone)).toBeVisible()
}

/** Ways to lose the answer to a top-up of 100 riyals. Afterwards the form is open again. */
const losses: Record<string, (phone: Phone, services: Services) => Promise<unknown>> = {
  'the app is closed half a second after the press': async (phone, services) => {
    const answer = hold(phone, services, paymentsApi.addToWallet)
    await payByCard(phone)
    await answer.asked
    await phone.waitForTimeout(500)
    await phone.open()
    void answer()
    await openTopUp(phone)
  },
  'the customer signs out, another one pays, and the first one signs in again': async (phone, services) => {
    services.fail(paymentsApi.addToWallet, 'unheard', 1)
    await payByCard(phone)
    await expect(serverIssue(phone)).toBeVisible()
    await signInAs(phone, '500000002')
    await openTopUp(phone)
    await payByCard(phone, /4444$/)
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    await signInAs(phone, '500000001')
    await openTopUp(phone)
  },
  'the customer leaves the bank’s page while it confirms the payment': async (phone, services) => {
    await payByCard(phone, /1881$/)
    const page = await bankPage(phone)
    await page.getByLabel(/^Code/).fill(await phone.code())
    const answer = hold(phone, services, '/pages/cardPayment/:id')
    await page.getByRole('button', { name: 'Confirm' }).click()
    await answer.asked
    await phone.back()
    await phone.button('Yes').click()
    void answer()
  },
  'a gateway reports a timeout': (phone) => payWithOtherAnswer(phone, 504, { error: 'Gateway Timeout' }),
  'the answer has neither success nor error': (phone) => payWithOtherAnswer(phone, 200, { message: 'Please wait' }),
}

test.describe('a top-up', () => {
  test.use({ signedInAs: '0500000001' })

  for (const [loss, lose] of Object.entries(losses))
    test(`is not repeated without a question if ${loss}`, async ({ phone, services }) => {
      const before = wallet(services)
      await openTopUp(phone)
      await lose(phone, services)
      await expect.poll(() => wallet(services)).toBe(before + 100)
      await payByCard(phone)
      await expect(lostAnswerQuestion(phone)).toBeVisible()
      await phone.button('Have a look').click()
      await expect(phone.getByText('Wallet Recharge').first()).toBeVisible()
      await phone.back()
      expect(wallet(services)).toBe(before + 100)
      await expect(phone.getByText('Amount added to your wallet')).toHaveCount(0)
    })

  test('leaves a customer free who has read its result, although the balance cannot be read', async ({
    phone,
    services,
  }) => {
    await openTopUp(phone)
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('000')
    hold(phone, services, paymentsApi.balanceInWallet)
    await phone.button('Continue').click()
    await expect(phone.getByText('Your bank refused the payment.')).toBeVisible()
    await phone.field('Enter CVV').fill('123')
    const mend = services.fail(paymentsApi.balanceInWallet, { error: 'The service has failed.' })
    await phone.button('Continue').click()
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    const again = phone.button('Try again')
    await expect(again).toBeEnabled()
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    await expect(phone.getByText('The service has failed.')).toHaveCount(0)
    mend()
    await again.click()
    await expect(phone.getByText('220.5')).toBeVisible()
  })

  test('is not sent if another phone signs the customer out before he answers the question', async ({
    phone,
    services,
  }) => {
    await openTopUp(phone)
    services.fail(paymentsApi.addToWallet, 'unheard', 1)
    await payByCard(phone)
    await expect(serverIssue(phone)).toBeVisible()
    await payByCard(phone)
    await expect(lostAnswerQuestion(phone)).toBeVisible()
    await signOutElsewhere(phone, services)
    await continueWithoutAnswer(phone)
    await signInHere(phone, '500000001')
    await openTopUp(phone)
    await payByCard(phone)
    await expect(lostAnswerQuestion(phone)).toBeVisible()
    expect(services.received(paymentsApi.addToWallet)).toHaveLength(1)
  })
})

test.describe('a customer who closes the app after a booking', () => {
  test.use({ signedInAs: '0500000001' })

  test('is asked about it only if its success was not shown', async ({ phone, services }) => {
    /** Books a truck, and closes the app at one of the steps that follow. */
    const bookUntil = async (step: string, ms: number, isAsked: boolean) => {
      await expect(phone.button('Enter Pickup Location')).toBeVisible()
      await openRoute(phone, 'SubmitOrderScreen', everyRoute(services.books, individual).SubmitOrderScreen)
      await openPayment(phone)
      const answer = hold(phone, services, placementApi.placeOrder)
      await payByCard(phone)
      if (isAsked) await continueWithoutAnswer(phone)
      await answer.asked
      await phone.still(async () => {
        await answer()
        await expect(phone.getByText('Confirming Your Booking')).toBeVisible()
        await phone.clock.runFor(ms)
        await expect(phone.getByText(step)).toBeVisible()
        await phone.goto('about:blank')
      })
      await phone.open()
    }
    await bookUntil('Confirming Your Booking', 0, false)
    await bookUntil('Payment Confirmed', 1000, true)
    await bookUntil('Confirming Your Booking', 0, false)
  })
})

test.describe('a customer whose driver is already on the way', () => {
  test.use({ signedInAs: '0500000001' })

  test('finds the order, although its answer was lost', async ({ phone, services }) => {
    await expect(phone.button('Enter Pickup Location')).toBeVisible()
    await openRoute(phone, 'SubmitOrderScreen', everyRoute(services.books, individual).SubmitOrderScreen)
    const earlier = new Set(orders(services.books))
    services.fail(placementApi.placeOrder, 'unheard', 1)
    await openPayment(phone)
    await payByCard(phone)
    await expect(serverIssue(phone)).toBeVisible()
    const orderID = orders(services.books).find((order) => !earlier.has(order))?.orderID ?? ''
    services.drive(orderID, 'start')
    await openPayment(phone)
    await payByCard(phone)
    await phone.button('Have a look').click()
    await phone.tab('Current').click()
    await expect(phone.getByText(`Order No. - ${orderID}`)).toBeInViewport()
  })
})

test.describe('a customer whose lists cannot be loaded', () => {
  test.use({ signedInAs: '0500000001' })

  test('can still pay, and is asked each time until he continues', async ({ phone, services }) => {
    services.fail(paymentsApi.walletHistory, { error: 'Please wait a moment' })
    services.fail(ordersApi.getAllOrdersOfSpecificUser, { error: 'Please wait a moment' })
    const before = wallet(services)
    await openTopUp(phone)
    services.fail(paymentsApi.addToWallet, 'unheard', 1)
    await payByCard(phone)
    await expect(serverIssue(phone)).toBeVisible()
    for (const answer of ['Have a look', 'Continue']) {
      await payByCard(phone)
      await expect(lostAnswerQuestion(phone)).toBeVisible()
      await lostAnswerQuestion(phone).getByRole('button', { name: answer }).click()
      if (answer === 'Continue') break
      await expect(phone.getByText('Please wait a moment')).toBeVisible()
      await phone.back()
    }
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    expect(wallet(services)).toBe(before + 200)
    // The result of this payment was shown, so that there is no question before the next one.
    await openTopUp(phone)
    await payByCard(phone)
    await expect(phone.getByText(String(before + 300))).toBeVisible()
  })
})

test.describe('on an iPhone', () => {
  test.use({ signedInAs: '0500000001', os: 'ios' })

  test('the question comes before Apple’s sheet, and not if the app was only closed at that sheet', async ({
    phone,
    services,
  }) => {
    const before = wallet(services)
    const apple = phone.getByRole('dialog', { name: 'Apple Pay' })
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    await expect(apple).toBeVisible()
    // The app is closed before anything was sent, so that there is no question afterwards.
    await phone.open()
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    services.fail(paymentsApi.addToWalletUsingApplePay, 'unheard', 1)
    await apple.getByRole('button').last().click()
    await expect(serverIssue(phone)).toBeVisible()
    await expect(apple).toHaveCount(0)
    // The question comes again if the customer gives Apple's sheet up.
    for (const button of ['Cancel', 'Pay with Passcode']) {
      await phone.button('Apple Pay').click()
      await expect(lostAnswerQuestion(phone)).toBeVisible()
      await expect(apple).toHaveCount(0)
      await continueWithoutAnswer(phone)
      await apple.getByRole('button', { name: button }).click()
    }
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    expect(wallet(services)).toBe(before + 200)
  })

  test('Apple’s sheet closes without a result if none comes in time', async ({ phone, services }) => {
    const apple = phone.getByRole('dialog', { name: 'Apple Pay' })
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    const answer = hold(phone, services, paymentsApi.addToWalletUsingApplePay)
    await apple.getByRole('button', { name: 'Pay with Passcode' }).click()
    await answer.asked
    await phone.still(async () => {
      await phone.clock.runFor(25_000)
      await expect(apple).toHaveCount(0)
    })
    await expect(phone.button('Apple Pay').getByRole('progressbar')).toBeVisible()
    await phone.back()
    await expect(phone.getByText(/^You cannot go back at this moment/)).toBeVisible()
    await phone.button('Ok').click()
    await answer()
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
  })

  test('nothing is sent if another phone signs the customer out while Apple’s sheet is open', async ({
    phone,
    services,
  }) => {
    const apple = phone.getByRole('dialog', { name: 'Apple Pay' })
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    await expect(apple).toBeVisible()
    await signOutElsewhere(phone, services)
    await apple.getByRole('button').last().click()
    await phone.pass({ minutes: 1 })
    await expect(apple).toHaveCount(0)
    expect(services.received(paymentsApi.addToWalletUsingApplePay)).toEqual([])
  })
})
