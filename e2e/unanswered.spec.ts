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

/** Purchases whose answer is lost: the customer is told just that, and asked before he buys the same again. */

const [individual, owner] = ['USR1001', 'USR1003']

const payByCard = async (phone: Phone, card = /4242$/) => {
  await payBy(phone, card)
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
}

type Sort = {
  sort: string
  signedInAs: string
  /** The request that buys. */
  call: Call
  /** The call that tells where the purchase would stand, and the title above it. */
  list: Call
  title: string
  /** From the first screen to the one where it is paid. */
  open: (phone: Phone, services: Services) => Promise<unknown>
  pay: (phone: Phone) => Promise<void>
  /** How much of this sort the customer has. */
  bought: (books: Books) => number
  /** What is said of a second one. The services sell a price once only. */
  second: string | RegExp
}

const sorts: Sort[] = [
  {
    sort: 'trucks',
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
    sort: 'boxes',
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
    sort: 'trips',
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
    second: 'This order has already been placed. You find it among your orders.',
  },
  {
    sort: 'packages',
    signedInAs: '0500000003',
    call: packagesApi.placeMonthlyTrip,
    list: packagesApi.listOfMonthlyTrips,
    title: 'Monthly Trips Package',
    open: async (phone, services) => {
      await expect(phone.button('Monthly Rent')).toBeVisible()
      await openPricedPackage(phone, services)
    },
    pay: async (phone) => {
      await openPlanPayment(phone)
      await payByCard(phone)
    },
    bought: (books) => packagesOf(books, owner).length,
    second: 'This price has been paid already. You find the plan in your list.',
  },
  {
    sort: 'contracts',
    signedInAs: '0500000003',
    call: contractsApi.placeMonthlyContractUsingCardAndWallet,
    list: contractsApi.listOfMonthlyContracts,
    title: 'Monthly Contract',
    open: async (phone, services) => {
      await expect(phone.button('Monthly Rent')).toBeVisible()
      await openPricedContract(phone, services)
    },
    pay: async (phone) => {
      await openPlanPayment(phone)
      await payByCard(phone)
    },
    bought: (books) => contractsOf(books, owner).length,
    second: 'This price has been paid already. You find the plan in your list.',
  },
  {
    sort: 'top-ups',
    signedInAs: '0500000001',
    call: paymentsApi.addToWallet,
    list: paymentsApi.walletHistory,
    title: 'Wallet transactions',
    open: async (phone) => {
      await phone.tab('Wallet').click()
      await phone.button('Add Amount').click()
      await phone.field('100 SR').fill('100')
    },
    pay: payByCard,
    bought: (books) => balanceOf(books, individual),
    second: 'Amount added to your wallet',
  },
]

const lost = (phone: Phone) => phone.getByText('Server Issue')

for (const { sort, signedInAs, call, list, title, open, pay, bought, second } of sorts)
  test.describe(sort, () => {
    test.use({ signedInAs })

    test('are bought a second time only by a customer who was asked', async ({ phone, services }) => {
      await open(phone, services)
      const before = bought(services.books)
      services.fail(call, 'unheard', 1)
      await pay(phone)
      await expect(lost(phone)).toBeVisible()
      await expect(phone.getByText('Your request may have arrived, and been paid, all the same.')).toBeVisible()
      await expect(phone.getByText('Please try again after sometime')).toHaveCount(0)
      await expect(phone.getByRole('dialog')).toHaveCount(0)
      const after = bought(services.books)
      expect(after).toBeGreaterThan(before)

      await pay(phone)
      await expect(lostAnswerQuestion(phone)).toBeVisible()
      const read = services.received(list).length
      await phone.button('Have a look').click()
      await expect(phone.getByRole('heading', { name: title })).toBeVisible()
      await expect.poll(() => services.received(list).length).toBeGreaterThan(read)
      await phone.back()
      expect(services.received(call)).toHaveLength(1)

      // The form is as he left it, and asks again: that list may have been lost as well.
      await pay(phone)
      await continueWithoutAnswer(phone)
      await expect(phone.getByText(second).first()).toBeVisible()
    })
  })

const wallet = ({ books }: Services) => balanceOf(books, individual)

const openTopUp = async (phone: Phone) => {
  await phone.tab('Wallet').click()
  await phone.button('Add Amount').click()
  await phone.field('100 SR').fill('100')
}

const signInAs = async (phone: Phone, number: string) => {
  await openRoute(phone, 'SettingsScreen')
  await phone.button('Logout').click()
  await phone.button('Yes').click()
  await phone.getByPlaceholder('5XXXXXXXX').filter({ visible: true }).fill(number)
  await phone.button('Get OTP').click()
  await expect(phone.tab('Wallet')).toBeVisible()
}

/** Something on the line answers in place of the service, which has done what it was asked for. */
async function answerInstead(phone: Phone, status: number, json: object) {
  await phone.route(
    `**${paymentsApi.addToWallet.path}`,
    async (route) => {
      await route.fetch()
      await route.fulfill({ status, json })
    },
    { times: 1 },
  )
  await payByCard(phone)
  await expect(lost(phone)).toBeVisible()
}

/** How a top-up of 100 riyals loses its answer. Afterwards the form is open again. */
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
  'the customer signs out, another one pays, and he comes back': async (phone, services) => {
    services.fail(paymentsApi.addToWallet, 'unheard', 1)
    await payByCard(phone)
    await expect(lost(phone)).toBeVisible()
    await signInAs(phone, '500000002')
    await openTopUp(phone)
    await payByCard(phone, /4444$/)
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    await signInAs(phone, '500000001')
    await openTopUp(phone)
  },
  'the bank’s page is left as it ends': async (phone, services) => {
    await payByCard(phone, /1881$/)
    const page = await bankPage(phone)
    await page.getByLabel(/^Code/).fill(await phone.code())
    const answer = hold(phone, services, '/pages/cardPayment/:id')
    await page.getByRole('button', { name: 'Confirm' }).click()
    await answer.asked
    await phone.back()
    await phone.button('Yes').click()
    await expect(phone.getByText('Your request may have arrived, and been paid, all the same.')).toBeVisible()
    void answer()
  },
  'a gateway answers that it got no answer': (phone) => answerInstead(phone, 504, { error: 'Gateway Timeout' }),
  'the answer says neither success nor error': (phone) => answerInstead(phone, 200, { message: 'Please wait' }),
}

test.describe('a top-up', () => {
  test.use({ signedInAs: '0500000001' })

  for (const [loss, lose] of Object.entries(losses))
    test(`is not repeated without a question where ${loss}`, async ({ phone, services }) => {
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
})

test.describe('a customer whose lists do not answer', () => {
  test.use({ signedInAs: '0500000001' })

  test('can buy all the same, and is asked again until he has decided', async ({ phone, services }) => {
    services.fail(paymentsApi.walletHistory, { error: 'Please wait a moment' })
    services.fail(ordersApi.getAllOrdersOfSpecificUser, { error: 'Please wait a moment' })
    const before = wallet(services)
    await openTopUp(phone)
    services.fail(paymentsApi.addToWallet, 'unheard', 1)
    await payByCard(phone)
    await expect(lost(phone)).toBeVisible()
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
    // This one has been told: nobody asks about it.
    await openTopUp(phone)
    await payByCard(phone)
    await expect(phone.getByText(String(before + 300))).toBeVisible()
  })
})

test.describe('on an iPhone', () => {
  test.use({ signedInAs: '0500000001', os: 'ios' })

  test('the question comes before Apple’s sheet, and none where the payer turns back there', async ({
    phone,
    services,
  }) => {
    const before = wallet(services)
    const apple = phone.getByRole('dialog', { name: 'Apple Pay' })
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    await expect(apple).toBeVisible()
    // Nothing was sent: the app may be closed now.
    await phone.open()
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    services.fail(paymentsApi.addToWalletUsingApplePay, 'unheard', 1)
    await apple.getByRole('button').last().click()
    await expect(lost(phone)).toBeVisible()
    await expect(apple).toHaveCount(0)
    await phone.button('Apple Pay').click()
    await expect(lostAnswerQuestion(phone)).toBeVisible()
    await expect(apple).toHaveCount(0)
    await continueWithoutAnswer(phone)
    await apple.getByRole('button').last().click()
    await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
    expect(wallet(services)).toBe(before + 200)
  })
})
