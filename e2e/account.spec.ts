import { accountApi } from '#/account/api'
import { sessionApi } from '#/core/api'
import type { UserRecord } from '#/core/records'
import { ordersApi } from '#/orders/api'
import { paymentsApi } from '#/payments/api'
import type { Services } from '../services/server'
import { openRoute } from './openRoute'
import { expect, geocoder, hold, lookElsewhere, type Phone, test } from './phone'

const openSettings = async (phone: Phone) => {
  await phone.button(/^(Menu|القائمة)$/).click()
  await phone.button(/^(Settings|الإعدادات)$/).click()
}

const signIn = async (phone: Phone, number: string) => {
  await phone.getByPlaceholder('5XXXXXXXX').fill(number)
  await phone.button('Get OTP').click()
}

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('signs out without waiting for the service, and leaves no data to the next customer', async ({
    phone,
    services,
  }) => {
    hold(phone, services, sessionApi.deleteRegistrationToken)
    const { pushTokens } = services.books
    await expect.poll(() => pushTokens.has('USR1001')).toBe(true)
    // The push service cannot be reached at the sign-out.
    await phone.route('**/phone/token*', (route) => route.abort(), { times: 1 })
    await openSettings(phone)
    await phone.button('Logout').dblclick()
    await phone.button('Yes').click()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
    const left = await phone.evaluate(() => JSON.stringify(localStorage))
    expect(left).toContain('localize')
    expect(left).not.toContain('USR1001')
    expect(left).not.toContain('966500000001')

    await signIn(phone, '500000002')
    await expect.poll(() => pushTokens.has('USR1002')).toBe(true)
    expect(pushTokens.get('USR1002')).not.toBe(pushTokens.get('USR1001'))
    services.phones.sendPush('USR1002', { title: 'Tovrak', body: 'Your sofa has arrived.' })
    await expect(phone.getByText('Your sofa has arrived.')).toBeVisible()
    await openSettings(phone)
    await phone.button('Profile').click()
    await expect(phone.getByText('Noura Home Furniture')).toBeVisible()
    await expect(phone.getByText('Faisal')).toHaveCount(0)
  })

  test('the next customer can sign in while requests of the last one are unanswered', async ({ phone, services }) => {
    await openSettings(phone)
    await phone.button('Back').click()
    const silence = { late: new Promise(() => {}) }
    const lists = [
      ordersApi.userRequestedOrders,
      ordersApi.currentOrdersOfSpecificUser,
      ordersApi.completedOrdersOfSpecificUser,
      ordersApi.allUserCancelledOrders,
      ordersApi.userCurrentOrdersCount,
      ordersApi.getUserPADOrders,
      paymentsApi.cardList,
    ]
    const ends = lists.map((call) => services.fail(call, silence))
    for (const tab of ['Orders', 'Wallet', 'Orders', 'Home']) await phone.tab(tab).click()
    await openSettings(phone)
    await phone.button('Logout').click()
    await phone.button('Yes').click()
    for (const end of ends) end()
    await signIn(phone, '500000002')
    await phone.code()
  })

  test('an address that is found after the sign-out is not reported to analytics', async ({ phone, services }) => {
    await expect.poll(() => services.received(sessionApi.postUserCurrentLocation).length).toBe(1)
    const answer = hold(phone, services, geocoder)
    await phone.button('My location').click()
    await answer.asked
    await openSettings(phone)
    await phone.button('Logout').click()
    await phone.button('Yes').click()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
    const events = () => phone.evaluate(() => (globalThis as { phoneEvents?: { name: string }[] }).phoneEvents ?? [])
    const before = (await events()).length
    await answer()
    await phone.button('Skip').click()
    await expect(phone.getByText('Good Morning guest')).toBeVisible()
    expect(JSON.stringify((await events()).slice(before))).not.toMatch(/USR1001|Riyadh/)
    expect((await events()).findLast(({ name }) => /USR1001|nobody/.test(name))?.name).toBe('nobody')
  })

  for (const [how, end] of [
    [
      'a sign-out',
      async (phone: Phone) => {
        await openSettings(phone)
        await phone.button('Logout').click()
        await phone.button('Yes').click()
      },
    ],
    [
      'a sign-out without a connection',
      async (phone: Phone) => {
        const setLine = (isOn: boolean) =>
          phone.evaluate((value) => Object.defineProperty(navigator, 'onLine', { value, configurable: true }), isOn)
        await openSettings(phone)
        await setLine(false)
        await phone.button('Logout').click()
        await phone.button('Yes').click()
        await expect(phone.button('Skip')).toBeVisible()
        await setLine(true)
      },
    ],
    [
      'a sign-in on another phone while the app is closed',
      async (phone: Phone, { books }: Services) => {
        Object.assign(books.userOf('0500000001') ?? {}, { token: 'of another phone' })
        await phone.open()
      },
    ],
  ] as const) {
    test(`${how} clears the chat`, async ({ phone, services }) => {
      const chat = phone.getByRole('dialog', { name: 'Tovrak support' })
      await phone.button('Support').click()
      await chat.getByRole('textbox').fill('My card ends in 1881')
      await chat.getByRole('button', { name: 'Send' }).click()
      await phone.open()
      await phone.button('Support').click()
      await expect(chat.getByText('My card ends in 1881')).toBeVisible()
      await chat.getByRole('button', { name: 'Close the chat' }).click()

      await end(phone, services)
      await phone.button('Skip').click()
      await phone.button('Support').click()
      await expect(chat.getByText('how can we help you?')).toBeVisible()
      await expect(chat.getByText('My card ends in 1881')).toHaveCount(0)
    })
  }

  test('changes the language also if the service does not answer', async ({ phone, services }) => {
    const answer = hold(phone, services, accountApi.updateDefaultLang)
    await openSettings(phone)
    await phone.button('Language').click()
    await phone.getByRole('radio', { name: 'عربی' }).click()
    await answer.asked
    await phone.pass({ minutes: 0.2 })
    await expect(phone.locator('html')).toHaveAttribute('dir', 'rtl')
    expect(services.received(accountApi.updateDefaultLang)).toEqual([{ userID: 'USR1001', defaultLang: 'ara' }])

    // The page changes its direction just before the app restarts.
    await expect(phone.button('القائمة')).toBeVisible()
    await openSettings(phone)
    await expect(phone.button('تسجيل الخروج')).toBeVisible()
    await phone.button('شروط الاستخدام').click()
    await expect(phone.frameLocator('iframe').getByRole('heading', { name: 'شروط الاستخدام' })).toBeVisible()
  })

  test('adds a profile picture, and replaces it', async ({ phone, services }) => {
    await openSettings(phone)
    await phone.button('Profile').click()
    // The old picture stays below the new one until that has loaded.
    const picture = phone.getByRole('img', { name: 'Profile' }).last()
    const addresses: (string | null)[] = []
    let choosers = 0
    phone.on('filechooser', () => (choosers += 1))
    for (const file of ['general-1.jpg', 'general-2.jpg']) {
      await phone.button('Change picture').click()
      const chooser = phone.waitForEvent('filechooser')
      await phone.button('Gallery').dblclick()
      await (await chooser).setFiles(`services/media/stories/${file}`)
      await expect(phone.getByText('Profile Pic updated successfully')).toBeVisible()
      await expect(picture).toHaveAttribute('src', /files/)
      addresses.push(await picture.getAttribute('src'))
      await phone.pass({ minutes: 1 })
    }
    expect(addresses[1]).toMatch(`${addresses[0]}?`)
    expect(services.books.files.size).toBe(1)
    expect(choosers).toBe(2)
  })

  test('a picture is not uploaded if another phone signs in while it is chosen', async ({ phone, services }) => {
    await expect.poll(() => services.listeners('USR1001')).toBe(1)
    await openSettings(phone)
    await phone.button('Profile').click()
    await phone.button('Change picture').click()
    const chooser = phone.waitForEvent('filechooser')
    await phone.button('Gallery').click()
    const choice = await chooser
    services.emit('USR1001', 'DEVICE_LOGOUT', { token: 'of another phone' })
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
    await choice.setFiles('services/media/stories/general-1.jpg')
    await signIn(phone, '500000002')
    await expect(phone.getByText('Truck Size')).toBeVisible()
    expect(services.received(accountApi.updateProfilePic)).toEqual([])
  })

  test('reads the terms of packages and of contracts, one section at a time', async ({ phone, services }) => {
    await expect(phone.button('Menu')).toBeVisible()
    services.fail(accountApi.getmonthlyTripTerms, 'broken', 1)
    await openRoute(phone, 'TripsTermsScreen', { from: 'trips' })
    await phone.button('Try again').click()
    await phone.button('The package').click()
    await expect(phone.getByText('1.2')).toBeVisible()
    await phone.button('Booking a trip').click()
    await expect(phone.getByText('2.1')).toBeVisible()
    await expect(phone.getByText('1.2')).toHaveCount(0)
    await openRoute(phone, 'TripsTermsScreen', { from: 'contracts' })
    await expect(phone.button('The truck and its driver')).toBeVisible()
  })

  test('deletes the account, and keeps it after all by signing in again', async ({ phone, services }) => {
    const sendCode = hold(phone, services, accountApi.accountDeletion)
    await openSettings(phone)
    await phone.button('Delete My Account').click()
    await phone.button('Yes').click()
    await phone.back()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await sendCode()

    const confirm = hold(phone, services, accountApi.accountDeletionConfirmation)
    await phone.button('Delete My Account').click()
    await phone.button('Yes').click()
    // The phone reads the code from the text message by itself. Who closes the sheet meanwhile still reads the notice.
    await confirm.asked
    await phone.back()
    await confirm()
    await expect(phone.getByText('21 Jan 2027')).toBeVisible()
    // The customer is signed out while this notice is still open, also for analytics.
    const known = await phone.evaluate(() => (globalThis as { phoneEvents?: { name: string }[] }).phoneEvents?.at(-1))
    expect(known?.name).toBe('nobody')
    expect(await phone.evaluate(() => localStorage.getItem('android.userID'))).toBeNull()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()

    await phone.pass({ days: 29 })
    await signIn(phone, '500000001')
    await expect(phone.button('Menu')).toBeVisible()
    await phone.pass({ days: 2 })
    expect(services.books.user('USR1001')).toBeDefined()
  })
})

test.describe('the owner of a company', () => {
  test.use({ signedInAs: '0500000003', os: 'ios' })

  test('cannot type while the profile is saved, and sees no answer to a code after closing its sheet', async ({
    phone,
    services,
  }) => {
    await openSettings(phone)
    await phone.button('Profile').click()
    await phone.button('Edit').click()
    await phone.field('City').fill('Jeddah')
    await phone.field('VAT Number').fill('300000000000008')
    const save = hold(phone, services, accountApi.updateCompanyDetails)
    await phone.button('Save').click()
    await save.asked
    await expect(phone.field('City')).not.toBeEditable()
    await save()
    await expect(phone.getByText('Your Profile updated successfully')).toBeVisible()

    // Somebody else corrects a field that this owner has saved before.
    await phone.button('Edit').click()
    const company = services.books.user('USR1003') as UserRecord
    company.vatNumber = '300000000000009'
    await lookElsewhere(phone)
    await expect(phone.field('VAT Number')).toHaveValue('300000000000009')
    await phone.field('Mobile Number').fill('0555555555')
    await phone.button('Save').click()
    for (const box of [1, 2, 3, 4]) await phone.field(`Enter OTP ${box}`).fill('0')
    const refuse = hold(phone, services, accountApi.validateOtpForMobileNumberUpdate)
    await phone.button('Submit').click()
    await refuse.asked
    await phone.button('Close').click()
    await refuse()
    await expect(phone.getByText('+966500000003')).toBeVisible()
    await expect(phone.getByRole('alertdialog')).toHaveCount(0)
    expect(company).toMatchObject({ city: 'Jeddah', mobileNumber: '966500000003', vatNumber: '300000000000009' })
  })

  test('changes the profile and, with a code, the mobile number', async ({ phone, services }) => {
    await openSettings(phone)
    await phone.button('Profile').click()
    await phone.button('Edit').dblclick()
    await phone.field('City').fill('Jeddah')
    await phone.field('Company Email ID').fill('khalid@')
    await phone.button('Save').click()
    await expect(phone.getByText('Please enter a valid e-mail')).toBeVisible()

    await phone.field('Company Email ID').fill('khalid@rimal.example.sa')
    await phone.field('Mobile Number').fill('٠٥٥٥٥٥٥٥٥٥')
    await phone.button('Save').click()
    await phone.field('Enter OTP 1').fill('0')
    await phone.button('Submit').click()
    await phone.button('OK').click()
    expect(services.received(accountApi.validateOtpForMobileNumberUpdate)).toEqual([])

    const enterCode = async () => {
      await expect(phone.field('Enter OTP 1')).toBeVisible()
      for (const [index, digit] of [...(await phone.code())].entries()) {
        await phone.field(`Enter OTP ${index + 1}`).fill(digit)
      }
    }
    await enterCode()
    await phone.button('Submit').click()
    await expect(phone.getByText('Your Profile updated successfully')).toBeVisible()
    await expect(phone.getByText('+966555555555')).toBeVisible()
    expect(services.books.user('USR1003')).toMatchObject({
      mobileNumber: '966555555555',
      email: 'khalid@rimal.example.sa',
      city: 'Jeddah',
    })

    // The app keeps saved changes even if it cannot load the user's record again: the next change sends them as well.
    const mend = services.fail(sessionApi.userDetails, 'dropped')
    await phone.button('Edit').click()
    await phone.field('City').fill('Dammam')
    await phone.button('Save').click()
    await expect(phone.button('Edit')).toBeVisible()
    await phone.button('Back').click()
    await phone.button('Profile').click()
    await expect(phone.getByText('Dammam')).toBeVisible()
    await phone.button('Change picture').click()
    const chooser = phone.waitForEvent('filechooser')
    await phone.button('Gallery').click()
    await (await chooser).setFiles('services/media/stories/general-1.jpg')
    await expect(phone.getByText('Profile Pic updated successfully')).toBeVisible()
    await expect(phone.getByRole('img', { name: 'Profile' }).last()).toHaveAttribute('src', /^blob:/)
    await phone.button('Edit').click()
    await phone.field('Mobile Number').fill('0577777777')
    await phone.button('Save').click()
    await enterCode()
    await phone.button('Submit').click()
    await expect(phone.getByText('+966577777777')).toBeVisible()
    mend()

    // The number is changed once more, but the answer is lost.
    await phone.button('Edit').click()
    await phone.field('Mobile Number').fill('0566666666')
    await phone.button('Save').click()
    await enterCode()
    services.fail(accountApi.validateOtpForMobileNumberUpdate, 'unheard', 1)
    await phone.button('Submit').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    await phone.button('Close').click()
    await expect(phone.getByText('+966566666666')).toBeVisible()
  })
})

test.describe('an employee', () => {
  test.use({ signedInAs: '0500000004' })

  test('can edit the profile of the company only as long as he has the role of its owner', async ({
    phone,
    services,
  }) => {
    const employee = services.books.user('USR1004') as UserRecord
    const become = async (role: string) => {
      employee.roleInCompany = role
      await lookElsewhere(phone)
    }
    await expect(phone.tab('Home')).toBeVisible()
    await openRoute(phone, 'CompanyProfile')
    await expect(phone.getByText('Rimal Trading')).toBeVisible()
    await expect(phone.button('Edit')).toHaveCount(0)
    await become('superAdmin')
    await phone.button('Edit').click()
    await expect(phone.field('Company Name')).toBeVisible()
    await become('subUser')
    await expect(phone.field('Company Name')).toHaveCount(0)
    await expect(phone.button('Save')).toHaveCount(0)
  })
})
