import { authApi } from '#/auth/api'
import { sessionApi } from '#/core/api'
import { ordersApi } from '#/orders/api'
import type { Services } from '../services/server'
import { expect, gate, hold, lookElsewhere, type Phone, test } from './phone'

const deliveryLink = ({ url }: Services) =>
  `${url}/driverTrip.php?phone=android&userID=1&orderID=2&driverID=3&tripCode=4`

const signIn = (phone: Phone) => phone.getByPlaceholder('5XXXXXXXX')

test.describe('the very first start', () => {
  test.use({ language: null })

  test('is in Arabic, from right to left', async ({ phone }) => {
    await phone.waitForFunction(() => document.documentElement.dir === 'rtl')
    await expect(phone.getByText('أدخل رقم جوالك')).toBeVisible()
    await phone.button('تخطي').click()
    await phone.button('عدم السماح').click()
    await phone.back()
    await expect(phone.getByText('هل تريد الخروج من التطبيق؟')).toBeVisible()
    await expect(phone.button(/^لا$/)).toBeInViewport({ ratio: 1 })
  })

  test('is in Arabic also if a delivery link starts the app', async ({ phone, services }) => {
    await phone.evaluate(() => localStorage.clear())
    await phone.goto(deliveryLink(services))
    await expect(phone.getByText('هل تم التوصيل بنجاح')).toBeVisible()
    await expect(phone.locator('html')).toHaveAttribute('dir', 'rtl')
  })
})

test.describe('a phone whose storage is full', () => {
  test.use({ signedInAs: '0500000001' })
  const fill = () => localStorage.setItem('android.storageIsFull', 'yes')

  test('opens the support chat, and signs its customer out', async ({ phone }) => {
    await phone.evaluate(fill)
    await phone.button('Menu').click()
    await phone.button('Settings').click()
    await phone.button('Support').click()
    await phone.getByRole('dialog', { name: 'Tovrak support' }).getByRole('button', { name: 'Close the chat' }).click()
    await phone.button('Logout').click()
    await phone.button('Yes').click()
    await expect(signIn(phone)).toBeVisible()
  })

  test('starts in Arabic for the first time, and does not start again and again', async ({ phone }) => {
    await phone.evaluate(() => localStorage.clear())
    await phone.evaluate(fill)
    await phone.open()
    await expect(phone.getByText('أدخل رقم جوالك')).toBeVisible()
  })
})

/** Signs the same customer in on another phone. */
async function signInElsewhere(services: Services, mobileNumber: string) {
  const call = async (path: string, body: object) => {
    const headers = { 'content-type': 'application/json' }
    const reply = await fetch(services.url + path, { method: 'POST', headers, body: JSON.stringify(body) })
    return (await reply.json()).success
  }
  const loginData = await call(authApi.loginV2.path, { mobileNumber: `966${mobileNumber.slice(1)}` })
  const otp = /\d{4}/.exec(services.textMessages.at(-1)?.text ?? '')?.[0]
  await call(authApi.loginOtpValidation.path, { ...loginData, otp })
}

test.describe('a customer who is signed in', () => {
  test.use({ signedInAs: '0500000001' })

  test('is signed out, and told why, when another phone signs in', async ({ phone, services }) => {
    await expect.poll(() => services.listeners('USR1001')).toBe(1)
    await phone.button('Support').click()
    await expect(phone.getByText('Hello Faisal Al Harbi, how can we help you?')).toBeVisible()
    await signInElsewhere(services, '0500000001')
    await expect(phone.getByText('Someone has logged in with your account credentials')).toBeVisible()
    await phone.pass({ minutes: 0.06 })
    await expect(signIn(phone)).toBeVisible()
    await expect(phone.getByRole('dialog', { name: 'Tovrak support' })).toHaveCount(0)
    await expect.poll(() => services.listeners('USR1001')).toBe(0)
  })

  test('is signed out also if the app was closed when another phone signed in', async ({ phone, services }) => {
    await phone.goto('about:blank')
    await signInElsewhere(services, '0500000001')
    await phone.open()
    await expect(signIn(phone)).toBeVisible()
    expect(await phone.evaluate(() => localStorage.getItem('android.userID'))).toBeNull()
  })

  for (const [change, record, text] of [
    ['was blocked', { status: 'blocked', reason: 'Papers are missing.' }, 'Papers are missing.'],
    ['has become a company', { registeredAs: 'company' }, 'Explore Features'],
    ['has signed in on another phone', { token: 'of another phone' }, 'Enter your mobile number'],
  ] as const) {
    for (const [what, comeBack] of [
      ['app', (phone: Phone) => lookElsewhere(phone)],
      ['connection', (_: Phone, services: Services) => services.breakLines('USR1001')],
    ] as const) {
      test(`who ${change} finds so when the ${what} is back`, async ({ phone, services }) => {
        await expect(phone.getByText('Truck Size')).toBeVisible()
        await expect.poll(() => services.listeners('USR1001')).toBe(1)
        Object.assign(services.books.user('USR1001') ?? {}, record)
        await comeBack(phone, services)
        await expect(phone.getByText(text)).toBeVisible()
        await expect(phone.getByText('Truck Size')).toBeHidden()
      })
    }
  }

  test('who is blocked while the app is open finds so at once', async ({ phone, services }) => {
    await expect.poll(() => services.listeners('USR1001')).toBe(1)
    Object.assign(services.books.user('USR1001') ?? {}, { status: 'tsuspend' })
    services.emit('USR1001', 'USER-SUSPENDED-NOTIFICATION', { notificationID: '1' })
    await expect(phone.getByText('Your account has been blocked temporarily')).toBeVisible()
  })

  test('who becomes a company signs in again', async ({ phone, services }) => {
    await expect.poll(() => services.listeners('USR1001')).toBe(1)
    services.emit('USR1001', 'CONVERTED_INDIVIDUAL_TO_COMPANY', {})
    await expect(signIn(phone)).toBeVisible()
  })

  test('is told once that the account is gone, however often the app comes back', async ({ phone, services }) => {
    await expect(phone.getByText('Truck Size')).toBeVisible()
    // Refusals that concern no account are not shown: the customer has asked for nothing.
    services.fail(sessionApi.userDetails, { error: 'We are closed for an hour' }, 1)
    await lookElsewhere(phone)
    await expect.poll(() => services.received(sessionApi.userDetails).length).toBe(2)
    services.books.users.shift()
    for (let time = 0; time < 3; time += 1) await lookElsewhere(phone)
    await expect(phone.getByText('Invalid UserID')).toBeVisible()
    await lookElsewhere(phone)
    await expect.poll(() => services.received(sessionApi.userDetails).length).toBe(6)
    await expect(phone.getByRole('alertdialog')).toHaveCount(1)
    await phone.button('OK').click()
    await expect(signIn(phone)).toBeVisible()
    await expect(phone.getByText('We are closed')).toHaveCount(0)
  })

  for (const [name, fault, text] of [
    ['a refusal', { error: 'We are closed for an hour' }, 'We are closed for an hour'],
    ['an error page', 'broken', 'Something went wrong'],
    ['a lost connection', 'dropped', 'Something went wrong'],
  ] as const) {
    test(`can try again after ${name} at the start`, async ({ phone, services }) => {
      const mend = services.fail(sessionApi.userDetails, fault)
      await phone.reload()
      await expect(phone.getByText(text)).toBeVisible()
      mend()
      // The button goes as soon as the app can go on, while the splash animation still plays.
      await phone.button('Try again').click()
      await expect(phone.button('Try again')).toHaveCount(0, { timeout: 2000 })
      await expect(phone.getByText(text)).toHaveCount(0)
      await phone.passSplash()
      await expect(phone.getByText('Truck Size')).toBeVisible()
    })
  }

  test('without a connection can try again, and reads only why it fails this time', async ({ phone, services }) => {
    const [offline, refusal] = [phone.getByText('No Internet connection found'), phone.getByText('We are closed')]
    const setLine = (value: boolean) =>
      phone.evaluate((value) => Object.defineProperty(navigator, 'onLine', { value, configurable: true }), value)
    await phone.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false, configurable: true }))
    await phone.reload()
    await expect(offline).toBeVisible()
    const open = services.fail(sessionApi.userDetails, { error: 'We are closed for an hour' })
    await setLine(true)
    await phone.button('Try again').click()
    await expect(refusal).toBeVisible()
    await expect(offline).toHaveCount(0)
    await setLine(false)
    await phone.button('Try again').click()
    await expect(offline).toBeVisible()
    await expect(refusal).toHaveCount(0)
    open()
    await setLine(true)
    await phone.button('Try again').click()
    await expect(phone.getByText('Truck Size')).toBeVisible()
  })

  test('finds a required update also if the store answers late', async ({ phone, services }) => {
    services.phones.shop.version = '99'
    const answer = gate()
    await phone.route('**/phone/store?*', (route) => answer.isOpen.then(() => route.continue()), { times: 1 })
    await phone.open()
    await expect(phone.getByText('Truck Size')).toBeVisible()
    answer.open()
    await expect(phone.button('Update')).toBeVisible()
    await expect(phone.getByText('Truck Size')).toHaveCount(0)
  })

  test('finds a required update also if another phone has signed in', async ({ phone, services }) => {
    services.phones.shop.version = '99'
    await phone.goto('about:blank')
    await signInElsewhere(services, '0500000001')
    await phone.open()
    await signIn(phone).fill('500000001')
    await phone.button('Get OTP').click()
    await expect(phone.button('Update')).toBeVisible()
  })

  test('waits for an answer that takes ten seconds', async ({ phone, services }) => {
    const answer = hold(phone, services, sessionApi.userDetails)
    await phone.open()
    await phone.pass({ minutes: 10 / 60 })
    await expect(phone.getByRole('progressbar')).toBeVisible()
    await answer()
    await expect(phone.getByText('Truck Size')).toBeVisible()
  })
})

test.describe('a delivery link', () => {
  const question = (phone: Phone) => phone.getByText('Please Confirm is Delivery')

  test('opens its delivery over everything else, also over an open menu', async ({ phone, services }) => {
    const menu = phone.getByRole('dialog')
    await phone.button('Skip').click()
    await phone.button(/^Allow/).click()
    await phone.button('Menu').click()
    await expect(menu).toBeVisible()
    await phone.evaluate((link) => postMessage({ link }), deliveryLink(services))
    await expect(question(phone)).toBeVisible()
    await expect(menu).toBeHidden()
    await phone.back()
    await expect(menu).toBeVisible()
  })

  test('that is opened while the app starts stays in front', async ({ phone, services }) => {
    await phone.reload()
    await phone.locator('#root svg').first().waitFor()
    await phone.evaluate((link) => postMessage({ link }), deliveryLink(services))
    await expect(question(phone)).toBeVisible()
    await phone.passSplash()
    await phone.waitForFunction(() => document.querySelector('[placeholder="5XXXXXXXX"]'))
    await expect(question(phone)).toBeVisible()
    await phone.back()
    await expect(signIn(phone)).toBeVisible()
  })

  test('that a message has cut off says so and closes, since an iPhone has no back key', async ({
    phone,
    services,
  }) => {
    const cutOff = deliveryLink(services).replace('&tripCode=4', '')
    await phone.evaluate((link) => postMessage({ link }), cutOff)
    await expect(phone.getByText('Something went wrong')).toBeVisible()
    await expect(question(phone)).toHaveCount(0)
    await expect(signIn(phone)).toBeVisible()

    await phone.goto(cutOff)
    await expect(phone.getByText('Something went wrong')).toBeVisible()
    await phone.passSplash()
    await expect(signIn(phone)).toBeVisible()
  })

  test('starts the app with its delivery, but not again after a reload', async ({ phone, services }) => {
    await phone.goto(deliveryLink(services))
    await expect(question(phone)).toBeVisible()
    await phone.reload()
    await phone.passSplash()
    await expect(signIn(phone)).toBeVisible()
  })
})

test('a link to a shared order opens it after the sign-in screen', async ({ phone, services }) => {
  const order = (orderID: string) => phone.getByRole('heading', { name: `Order # ${orderID}` })
  await expect(signIn(phone)).toBeVisible()
  await phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/A1B2`)
  await phone.button('Skip').click()
  await expect(order('A1B2')).toBeVisible()

  await phone.goto(`${services.url}/order/sharedOrder/C3D4?fbclid=IwZXh0`)
  await phone.passSplash()
  await phone.button('Skip').click()
  await expect(order('C3D4')).toBeVisible()
})

test('the support chat opens over the tab that is shown, for guests as well', async ({ phone }) => {
  await phone.button('Skip').click()
  await phone.button(/^Allow/).click()
  await phone.button('Support').click()
  const chat = phone.getByRole('dialog', { name: 'Tovrak support' })
  await chat.getByRole('textbox').fill('Where is my truck?')
  await chat.getByRole('button', { name: 'Send' }).click()
  await expect(chat.getByText('A colleague will answer you')).toBeVisible()
  await chat.getByRole('button', { name: 'Close the chat' }).click()
  await expect(phone.getByRole('tab', { name: 'Home', selected: true })).toBeVisible()
})

test.describe('a new iPhone', () => {
  test.use({ os: 'ios', signedInAs: '0500000001' })

  test('asks for one permission after the other, and reads nothing anew after that', async ({ phone, services }) => {
    const reads = () => services.received(sessionApi.userDetails).length
    await expect.poll(reads).toBe(1)
    await phone.evaluate(() => {
      for (const name of ['notifications', 'tracking']) localStorage.removeItem(`ios.permission.${name}`)
    })
    await phone.open()
    await expect.poll(reads).toBe(2)
    const asked = new Set<string | null>()
    for (let count = 0; count < 2; count += 1) {
      const question = phone.getByRole('alertdialog')
      await expect(question).toHaveCount(1)
      asked.add(await question.getAttribute('aria-label'))
      await question.getByRole('button', { name: 'Allow', exact: true }).click()
    }
    expect(asked.size).toBe(2)
    await expect(phone.getByRole('alertdialog')).toHaveCount(0)
    await lookElsewhere(phone)
    await expect.poll(reads).toBe(3)
  })
})

for (const [kind, signedInAs] of [
  ['an individual', '0500000001'],
  ['a partner', '0500000002'],
  ['a company', '0500000003'],
] as const) {
  test.describe(`the home of ${kind}`, () => {
    test.use({ signedInAs })

    test('asks the services for each thing once when it opens', async ({ phone, services }) => {
      await expect.poll(() => services.listeners(services.books.userOf(signedInAs)?.userID ?? '')).toBe(1)
      await phone.tab('Orders').click()
      await expect.poll(() => services.received(ordersApi.userRequestedOrders).length).toBe(1)
      const asked = services.requests.map(({ path }) => path).filter((path) => path.startsWith('/api/'))
      expect(asked.filter((path, index) => asked.indexOf(path) !== index)).toEqual([])
    })

    test('opens a shared order, and reads the lists anew on return', async ({ phone, services }) => {
      const userID = services.books.userOf(signedInAs)?.userID ?? ''
      await expect.poll(() => services.listeners(userID)).toBe(1)
      services.emit(userID, 'PACKET_CANCELLED_BY_ADMIN', { orderID: 'ORD1' })
      const reads = () => services.received(ordersApi.userRequestedOrders).length
      await expect.poll(reads).toBe(1)
      await expect.poll(() => lookElsewhere(phone).then(reads)).toBeGreaterThan(1)

      await phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/A1B2`)
      await expect(phone.getByRole('heading', { name: 'Order # A1B2' })).toBeVisible()
    })
  })
}
