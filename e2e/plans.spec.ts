import type { UserRecord } from '#/core/records'
import ara from '#/core/translations/ara.json' with { type: 'json' }
import en from '#/core/translations/en.json' with { type: 'json' }
import { homeApi } from '#/home/api'
import { packagesApi } from '#/trips/packages/api'
import { addOrder } from '../services/orders/pastOrders'
import { balanceOf, book, cards, payIn } from '../services/payments/wallets'
import { packagesOf } from '../services/trips/packages'
import { choose, chooseLoad, confirmAtBank, openPlanPayment, payBy } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, type Phone, test } from './phone'
import { openPricedPackage } from './pricedPlans'

/** Companies buy packages of trips, and look at their packages and contracts. */

test.use({ signedInAs: '0500000003' })

async function fillPackage(phone: Phone) {
  await expect(phone.button('Monthly Rent')).toBeVisible()
  await openRoute(phone, 'MonthlyTripForm')
  await phone.button('Select City').click()
  await phone.button('Riyadh').click()
  await choose(phone, 'Truck Size', 'Dyna')
  await choose(phone, 'Truck Type', 'Regular')
  await phone.field('Trips per month').fill('٢')
  await chooseLoad(phone, 'Furniture')
  await phone.button('Select contract starting date').click()
  await phone.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
}

test('buys a package of trips by STC Pay and finds it among his packages', async ({ phone, services }) => {
  await fillPackage(phone)
  services.fail(packagesApi.priceOfAMonthlyTrip, 'dropped', 1)
  await phone.button('DONE').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await phone.button('DONE').dblclick()
  await expect(phone.getByText('483')).toBeVisible()

  await openPlanPayment(phone)
  await payBy(phone, 'STC PAY')
  await phone.button('Continue').click()
  await phone.field('Phone Number').fill('500000003')
  await phone.button('Confirm').dblclick()
  await phone.field('Verification Code').fill(await phone.code())
  await phone.button('Confirm').dblclick()
  await expect(phone.getByText('Start Date: 24/12/2026')).toBeVisible()
  expect(services.received(packagesApi.confirmMonthlyTripPaymentUsingSTCPay)).toHaveLength(1)
})

test('cannot pay for a package whose first day has passed', async ({ phone, services }) => {
  await expect(phone.button('Monthly Rent')).toBeVisible()
  await openPricedPackage(phone, services)
  await openPlanPayment(phone)
  await payBy(phone, /4242$/)
  await phone.field('Enter CVV').fill('123')
  await phone.pass({ days: 30 })
  await phone.button('Continue').click()
  await expect(phone.getByText('This day has passed')).toBeVisible()
  expect(services.received(packagesApi.placeMonthlyTrip)).toEqual([])
})

test('has no card chosen any more after deleting the one that was refused', async ({ phone, services }) => {
  await expect(phone.button('Monthly Rent')).toBeVisible()
  await openPricedPackage(phone, services)
  await openPlanPayment(phone)
  await payBy(phone, /4242$/)
  await phone.field('Enter CVV').fill('000')
  await phone.button('Continue').click()
  await expect(phone.getByText('Your bank refused the payment.')).toBeVisible()
  await phone.tab('Wallet').click()
  await phone.button('Delete, ****4242').click()
  await phone.button('Yes').click()
  await expect(phone.getByText('****4242')).toHaveCount(0)
  await phone.tab('Home').click()
  await openPlanPayment(phone)
  await phone.button('Continue').click()
  await expect(phone.getByText('Please select anyone of the payment mode')).toBeVisible()
  expect(services.received(packagesApi.placeMonthlyTrip)).toHaveLength(1)
})

test('changes and leaves the form before the price arrives, then loads the list of packages again', async ({
  phone,
  services,
}) => {
  await fillPackage(phone)
  const answerForTwo = hold(phone, services, packagesApi.priceOfAMonthlyTrip)
  await phone.button('DONE').click()
  await answerForTwo.asked
  await phone.field('Trips per month').fill('3')
  await expect(phone.button('DONE')).toBeEnabled()
  await answerForTwo()
  await expect(phone.field('Trips per month')).toHaveValue('3')

  const answer = hold(phone, services, packagesApi.priceOfAMonthlyTrip)
  await phone.button('DONE').click()
  await answer.asked
  await phone.back()
  await expect(phone.button('Monthly Rent')).toBeVisible()
  await answer()

  services.fail(packagesApi.listOfMonthlyTrips, 'broken', 1)
  await openRoute(phone, 'MonthlyTrip')
  await phone.button('Try again').click()
  await expect(phone.getByText(/20261204/)).toBeVisible()

  // After the return from the form the list is loaded again. The old one stays visible meanwhile.
  const answerAnew = hold(phone, services, packagesApi.listOfMonthlyTrips)
  await phone.button('Create new package').click()
  await expect(phone.field('Trips per month')).toBeVisible()
  await phone.back()
  await answerAnew.asked
  await expect(phone.getByText(/20261204/)).toBeVisible()
  await answerAnew()
  await phone.back()
  await expect(phone.button('Monthly Rent')).toBeVisible()
})

test('opens the payment although a choice was opened and closed while the price was loading', async ({
  phone,
  services,
}) => {
  await fillPackage(phone)
  const answer = hold(phone, services, packagesApi.priceOfAMonthlyTrip)
  await phone.button('DONE').click()
  await answer.asked
  const sheet = phone.getByRole('dialog')
  await phone.button(/^Load Type/).click()
  await expect(sheet).toBeVisible()
  await phone.back()
  await expect(sheet).toHaveCount(0)

  // The payment does not open over a choice: it waits until the sheet is closed.
  await phone.button(/^Truck Type/).click()
  await answer()
  await expect(sheet.getByRole('radio', { name: 'Regular' })).toBeChecked()
  await phone.back()
  await expect(phone.getByText('483')).toBeVisible()

  // The cities have a screen of their own.
  await phone.back()
  const answerAgain = hold(phone, services, packagesApi.priceOfAMonthlyTrip)
  await phone.button('DONE').click()
  await answerAgain.asked
  await phone.button(/^Select City/).click()
  await expect(phone.button('Jeddah')).toBeVisible()
  await answerAgain()
  await phone.back()
  await expect(phone.getByText('483')).toBeVisible()
})

const userID = 'USR1003'

test('sees in the list how many trips are left, after a colleague has booked one', async ({ phone, services }) => {
  await phone.button('Menu').click()
  await phone.button('Contracts').click()
  const left = (count: number) => phone.getByText(`Balance${count}`)
  await expect(left(9)).toBeVisible()
  await phone.button('Monthly Trip No. - 20261204').click()
  await expect(phone.getByText('Available Trips9')).toBeVisible()
  // A colleague books a trip.
  addOrder(services.books, { userID, more: { tripID: '20261204', paymentMode: [] } })
  await phone.back()
  await expect(left(8)).toBeVisible()
})

/** All ways to pay, spread over two phones and languages. `fromWallet` is the part that the wallet pays. */
const payers = [
  {
    language: 'en',
    os: 'android',
    words: en,
    ways: [
      { mode: 'wallet' },
      { mode: '4242' },
      { mode: '3507', fromWallet: 100 },
      { mode: 'STC PAY', fromWallet: 100 },
    ],
  },
  {
    language: 'ara',
    os: 'ios',
    words: ara,
    ways: [
      { mode: '4242', fromWallet: 100 },
      { mode: 'STC PAY' },
      { mode: 'Apple Pay' },
      { mode: 'Apple Pay', fromWallet: 100 },
    ],
  },
] as const

for (const { language, os, words, ways } of payers) {
  test.describe(`the owner, on ${os} in "${language}"`, () => {
    test.use({ language, os })

    test('pays for a package in every way, and only once each time', async ({ phone, services }) => {
      const { books } = services
      await expect(phone.button(words.Monthly_rent)).toBeVisible()

      for (const { mode, fromWallet = 0 } of ways as readonly { mode: string; fromWallet?: number }[]) {
        const [bought, balance] = [packagesOf(books, userID).length, fromWallet || 1000]
        const amount = balance - balanceOf(books, userID)
        book(books, { userID, amount, type: 'WALLET-TOPUP-BY-USER', gateway: 'CHECKOUT' })
        await openPricedPackage(phone, services)
        const sheet = await openPlanPayment(phone, words)
        if (mode === 'wallet') await sheet.getByRole('switch').click()
        else await payBy(phone, new RegExp(mode))
        if (/^\d/.test(mode)) await phone.field(words.Enter_CVV).fill('123')
        await phone.button(words.Continue).click()
        if (mode === '3507') await confirmAtBank(phone)
        else if (mode === 'STC PAY') {
          await phone.field(words.Phone_Number).fill('500000003')
          await phone.button(words.confirm).dblclick()
          await phone.field(words.Verification_Code).fill(await phone.code())
          await phone.button(words.confirm).dblclick()
          // An iPhone offers the code only as long as there is a field for it.
          await expect(phone.getByText('من الرسائل')).toHaveCount(0)
        } else if (mode === 'Apple Pay') {
          await phone.getByRole('dialog', { name: 'Apple Pay' }).getByRole('button').last().click()
        }
        // After a card payment without the bank’s page the wallet opens, otherwise the list of packages.
        const title = mode === '4242' ? words.Payment : words.Monthly_Trips_Package
        await expect(phone.getByRole('heading', { name: title })).toBeVisible()
        expect(packagesOf(books, userID).length, mode).toBe(bought + 1)
        expect(balanceOf(books, userID), mode).toBe(mode === 'wallet' ? 517 : balance - fromWallet)
      }
    })
  })
}

test.describe('an employee', () => {
  test.use({ signedInAs: '0500000004' })

  test('finds his first package from the dashboard, also on a slow line', async ({ phone, services }) => {
    const employee = services.books.user('USR1004') as UserRecord
    employee.accessPermissions = { monthlyTripRegistration: { write: 'yes' } }
    cards(services.books).set('USR1004', [{ cardNumber: '4242', first: '424242', cardType: 'VISA' }])
    await phone.open()
    await expect(phone.button('Monthly Rent')).toBeVisible()
    await openPricedPackage(phone, services)
    await openPlanPayment(phone)
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    const paid = hold(phone, services, packagesApi.placeMonthlyTrip)
    await phone.button('Continue').click()
    await paid.asked
    await phone.mouse.click(195, 60)
    await expect(phone.getByText(/^You cannot go back/)).toBeVisible()
    await phone.button('Ok').click()
    await paid()
    await expect(phone.getByRole('heading', { name: 'Payment' })).toBeVisible()
    const answer = hold(phone, services, homeApi.userMonthlyTripsCount)
    await phone.back()
    await answer.asked
    await phone.button(/^Trips package/).click()
    await expect(phone.getByText('Balance2')).toBeVisible()
  })

  test('cannot pay for a package after he was blocked', async ({ phone, services }) => {
    const employee = services.books.user('USR1004') as UserRecord
    employee.accessPermissions = { monthlyTripRegistration: { write: 'yes' } }
    payIn(services.books, { type: 'WALLET-TOPUP-BY-USER', userID: employee.userID, amount: 1000, mode: 'stcpay' })
    await fillPackage(phone)
    await phone.button('DONE').click()
    await expect(phone.getByText('483')).toBeVisible()

    employee.status = 'blocked'
    const sheet = await openPlanPayment(phone)
    await sheet.getByRole('switch').click()
    await phone.button('Continue').click()
    await expect(phone.getByText('Your account has been blocked. Please contact the support team.')).toBeVisible()
    expect(packagesOf(services.books, employee.userID)).toEqual([])
  })
})
