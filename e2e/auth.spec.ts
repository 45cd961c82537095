import { authApi } from '#/auth/api'
import { sessionApi } from '#/core/api'
import { paymentsApi } from '#/payments/api'
import { placesApi } from '#/places/api'
import { standHere } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, type Phone, test } from './phone'

const askForCode = async (phone: Phone, number: string) => {
  await phone.getByPlaceholder('5XXXXXXXX').filter({ visible: true }).fill(number)
  await phone.button(/Get OTP|التالي/).click()
}

test.beforeEach(async ({ phone }) => {
  await phone.addLocatorHandler(phone.getByRole('button', { name: /^(Allow|سماح)$/ }), (allow) => allow.click())
})

const home = (phone: Phone) => phone.getByText('Book Now')

/** Checks that going back from the booking form leaves the app: the phone's home screen shows the app's icon. */
const backLeavesTheApp = async (phone: Phone) => {
  // An open question for a permission would take the back key. Once the position is found, there is none.
  await standHere(phone)
  await phone.back()
  await expect(phone.button('Tovrak')).toBeVisible()
}

test.describe('signing in', () => {
  test('an Android phone reads the code by itself, also a second one', async ({ phone, services }) => {
    await phone.button('Get OTP').click()
    await expect(phone.getByText('Please enter mobile number')).toBeVisible()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeFocused()

    services.fail(authApi.validateMobileNumber, 'dropped', 1)
    await askForCode(phone, '٥٠٠٠٠٠٠٠١')
    await expect(phone.getByText('Server Issue')).toBeVisible()

    services.fail(sessionApi.userDetails, { error: 'We are closed for an hour' }, 1)
    await phone.button('Get OTP').click()
    await expect(phone.getByText('We are closed for an hour')).toBeVisible()

    for (const box of [1, 2, 3, 4]) await phone.field(`Enter OTP ${box}`).fill('0')
    await phone.button('Validate OTP').click()
    await expect(phone.getByText('Wrong code')).toBeVisible()

    await phone.button('Resend OTP').click()
    await expect(home(phone)).toBeVisible()
    expect(services.received(authApi.loginV2)).toEqual([{ mobileNumber: '966500000001', defaultLang: 'en' }])

    await backLeavesTheApp(phone)
  })

  test.describe('on an iPhone', () => {
    test.use({ os: 'ios', language: 'ara' })

    test('takes the code in one field, and survives an unreadable answer', async ({ phone, services }) => {
      await askForCode(phone, '0500000003')
      await phone.field('أدخل رمز التحقق').fill('12')
      await phone.button('تفعيل').click()
      await expect(phone.getByText('الرمز غير صحيح')).toBeVisible()

      services.fail(sessionApi.userDetails, 'broken', 1)
      await phone.field('أدخل رمز التحقق').fill(await phone.code())
      await phone.button('تفعيل').click()
      await expect(phone.getByText('حدث خطأ')).toBeVisible()

      await phone.button('تفعيل').click()
      await expect(phone.getByText('باقة رحلات')).toBeVisible()
    })
  })
})

test.describe('a sign-in that was given up has no effect', () => {
  for (const [moment, call] of [
    ['the code is requested', authApi.loginV2],
    ['the code is checked', authApi.loginOtpValidation],
    ['the user’s record is loaded', sessionApi.userDetails],
  ] as const) {
    test(`while ${moment}`, async ({ phone, services }) => {
      const answer = hold(phone, services, call)
      await askForCode(phone, '500000001')
      await answer.asked
      if (call !== authApi.loginV2) await phone.back()
      await phone.button('Skip').click()
      await expect(phone.getByText('Good Morning guest')).toBeVisible()
      await answer()

      await phone.button('Menu').click()
      await phone.button('Settings').click()
      await expect(phone.button('Login')).toBeVisible()
      expect(await phone.evaluate(() => JSON.stringify(localStorage))).not.toContain('USR1001')

      await phone.open()
      await askForCode(phone, '500000002')
      await expect(home(phone)).toBeVisible()
      await phone.button('Menu').click()
      await phone.button('Profile').click()
      await expect(phone.getByText('Noura Home Furniture')).toBeVisible()
    })
  }
})

test.describe('analytics', () => {
  test.use({ os: 'ios' })

  for (const [answer, isKnown] of [
    ['yes', true],
    ['no', false],
  ] as const) {
    test(`gets personal data only from customers who allow tracking: ${answer}`, async ({ phone }) => {
      await phone.evaluate((answer) => {
        const answers = { tracking: answer, location: 'yes', notifications: 'yes' }
        for (const [name, text] of Object.entries(answers)) localStorage.setItem(`ios.permission.${name}`, text)
      }, answer)
      await askForCode(phone, '500000001')
      await phone.field('Enter OTP').fill(await phone.code())
      await phone.button('Validate OTP').click()
      await expect(home(phone)).toBeVisible()
      await standHere(phone)
      const told = await phone.evaluate(() => JSON.stringify((globalThis as { phoneEvents?: unknown }).phoneEvents))
      for (const name of ['LoginScreen', 'otpScreenIOS', 'Geo_Coding_API']) expect(told).toContain(name)
      expect(/500000001|USR1001|Riyadh|24\.7/.test(told)).toBe(isKnown)
    })
  }
})

test.describe('a new number', () => {
  test.beforeEach(({ phone }) => askForCode(phone, '512345678'))

  test('becomes a company', async ({ phone, services }) => {
    await phone.field('Company Name').fill('Najd Foods')
    await phone.keyboard.press('Enter')
    await expect(phone.field('Responsible person Name')).toBeFocused()
    await phone.field('Zip Code').fill('١٢٢١١')
    await phone.button('DONE').click()
    await expect(phone.getByText('Please fill all details')).toBeVisible()
    await expect(phone.field('Responsible person Name')).toBeFocused()
    await expect(phone.field('VAT Number')).toHaveAttribute('aria-invalid', 'true')
    await expect(phone.field('Company Name')).toHaveAttribute('aria-invalid', 'false')

    await phone.field('Responsible person Name').fill('Huda')
    await phone.field('VAT Number').fill('310000000000003')
    services.fail(authApi.companyRegistration, 'broken', 1)
    await phone.button('DONE').click()
    await expect(phone.getByText('server issue')).toBeVisible()

    // The app must not store other fields of the answer.
    await phone.route(`**${authApi.companyRegistration.path}`, async (route) => {
      const response = await route.fetch()
      const { success } = await response.json()
      await route.fulfill({ response, json: { success: { ...success, vatNumber: '310000000000003', images: [] } } })
    })
    const record = hold(phone, services, sessionApi.userDetails)
    await phone.button('DONE').click()
    await expect(phone.getByText('Hello, Huda')).toBeVisible()
    await record.asked
    expect(await phone.getByText('Good Morning guest').count()).toBe(0)
    await record()
    expect(await phone.evaluate(() => JSON.stringify(localStorage))).not.toContain('vatNumber')
    await expect(phone.getByText('Trips package')).toBeVisible()
    expect(services.received(authApi.companyRegistration).at(-1)).toEqual({
      userID: services.books.userOf('512345678')?.userID,
      companyName: 'Najd Foods',
      responsiblePersonName: 'Huda',
      companyEmail: '',
      vatNumber: '310000000000003',
      zipCode: '12211',
    })

    await phone.button('Menu').click()
    await phone.button('Profile').click()
    await phone.button('Edit').click()
    await phone.field('City').fill('Buraydah')
    await phone.button('Save').click()
    await expect(phone.getByText('Your Profile updated successfully')).toBeVisible()
    expect(services.books.userOf('512345678')).toMatchObject({ city: 'Buraydah', email: '' })
  })

  test('becomes an individual, although the new record cannot be read', async ({ phone, services }) => {
    await phone.getByRole('radio', { name: 'Individual' }).click()
    const refusal = phone.getByText('This e-mail already belongs to another account')
    await phone.field('Email Id').fill('faisal@example.sa')
    await phone.getByRole('link', { name: 'Terms and conditions' }).click()
    await expect(phone.frameLocator('iframe').getByRole('heading', { name: 'Terms of Use' })).toBeVisible()
    expect(await refusal.count()).toBe(0)
    await phone.back()

    await phone.field('Email Id').focus()
    await phone.field('Name').fill('Reem')
    await expect(refusal).toBeVisible()
    await expect(phone.field('Email Id')).toHaveAttribute('aria-invalid', 'true')

    // The press takes the focus from the field, which starts the field's own check at the same time.
    const check = hold(phone, services, authApi.validateEmail)
    services.fail(sessionApi.userDetails, 'broken', 1)
    await phone.field('Email Id').fill('reem@example.sa')
    await phone.button('Create Account').click()
    await expect(home(phone)).toBeVisible()
    await check()
    expect(services.received(authApi.userRegistration)).toHaveLength(1)
    expect(services.books.userOf('512345678')).toMatchObject({ registeredAs: 'individual', userName: 'Reem' })

    await backLeavesTheApp(phone)
  })

  test('is signed in at the second try if the answer to the registration was lost', async ({ phone, services }) => {
    await phone.getByRole('radio', { name: 'Individual' }).click()
    await phone.field('Email Id').fill('reem@example.sa')
    await phone.field('Name').fill('Reem')
    const mend = services.fail(sessionApi.userDetails, 'dropped')
    services.fail(authApi.userRegistration, 'unheard', 1)
    await phone.button('Create Account').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    mend()
    await phone.button('Create Account').click()
    await expect(home(phone)).toBeVisible()
    expect(services.received(authApi.userRegistration)).toHaveLength(1)
  })

  test('goes on with the registration after leaving the app', async ({ phone }) => {
    await phone.button('Back').click()
    await phone.button('Yes').click()
    await phone.button('Tovrak').click()
    await expect(phone.field('Company Name')).toBeVisible()
  })

  test('is not registered if the customer opens another page before the e-mail is checked', async ({
    phone,
    services,
  }) => {
    await phone.getByRole('radio', { name: 'Individual' }).click()
    await phone.field('Email Id').fill('reem@example.sa')
    await phone.field('Name').fill('Reem')
    await expect.poll(() => services.received(authApi.validateEmail).length).toBe(1)
    const answer = hold(phone, services, authApi.validateEmail)
    await phone.button('Create Account').click()
    await phone.getByRole('link', { name: 'Terms and conditions' }).click()
    await answer()
    await phone.back()
    await expect(phone.button('Create Account')).toBeEnabled()
    expect(services.received(authApi.userRegistration)).toEqual([])
  })

  test('takes name and e-mail from a Google account', async ({ phone, services }) => {
    await phone.getByRole('radio', { name: 'Individual' }).click()
    await phone.button('Sign in with Google').click()
    await phone.button(/Reem/).click()
    await expect(home(phone)).toBeVisible()
    expect(services.books.userOf('512345678')).toMatchObject({ email: 'reem.otaibi@example.com' })
  })

  test('becomes a partner with a referral code', async ({ phone, services }) => {
    await phone.getByRole('radio', { name: 'Individual' }).click()
    await phone.button('Sign in as Tovrak Partner').click()
    await phone.getByRole('textbox', { name: 'Name', exact: true }).filter({ visible: true }).fill('Omar')
    await phone.field('Email Id').fill('omar@')
    await phone.field('Enter STC Registered Mobile number').fill('0512345678')
    await phone.field('Store Name').fill('Omar Furniture')
    await phone.button('Create Account').click()
    await expect(phone.getByText('Please fill all details')).toBeVisible()
    await expect(phone.field('Email Id')).toHaveAttribute('aria-invalid', 'true')

    await phone.field('Email Id').fill('omar@example.sa')
    await phone.button('Create Account').click()
    await phone.field('Enter Code').fill('NOBODY')
    await phone.button('Sign Up').click()
    await expect(phone.getByText('This referral code is not known')).toBeVisible()

    await phone.button('Back').click()
    await expect(phone.field('Store Name')).toHaveValue('Omar Furniture')
    await phone.button('Create Account').click()
    await phone.field('Enter Code').fill('TOVRAK')
    await phone.button('Sign Up').click()
    await expect(home(phone)).toBeVisible()
    expect(services.books.userOf('512345678')).toMatchObject({ registeredAs: 'partner', storeName: 'Omar Furniture' })

    // For a partner the back key asks before it leaves the app.
    await phone.open()
    await standHere(phone)
    await phone.back()
    await expect(phone.getByText('Are you sure you want to Exit ?')).toBeVisible()
  })
})

test.describe('a guest', () => {
  test.beforeEach(async ({ phone }) => {
    await phone.button('Skip').click()
    await phone.button('Menu').click()
    await phone.button('Settings').click()
    await phone.button('Login').click()
  })

  test('signs in from the settings, and gets the home screen of the account', async ({ phone }) => {
    await askForCode(phone, '12')
    await expect(phone.getByText('Please enter a valid mobile number')).toBeVisible()
    await phone.back()
    await expect(phone.getByRole('dialog')).toHaveCount(0)

    await phone.button('Login').click()
    await askForCode(phone, '500000001')
    await expect(phone.getByText('Hello, Faisal Al Harbi')).toBeVisible()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.button('Enter Pickup Location')).toBeVisible()
  })

  test('with a company account is signed in on the same screen, also after closing the sheet', async ({
    phone,
    services,
  }) => {
    await phone.evaluate(() => localStorage.setItem('android.permission.notifications', 'yes'))
    const answer = hold(phone, services, paymentsApi.cardList)
    await askForCode(phone, '500000003')
    await expect(phone.getByText('Please wait, we are fetching your profile')).toBeVisible()
    await phone.back()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.getByText('Hello, Khalid Al Otaibi')).toHaveCount(0)
    await answer()
    await expect(phone.getByText('Hello, Khalid Al Otaibi')).toBeVisible()
    await expect(phone.button('Logout')).toBeVisible()
  })

  test('who closes the sheet while the code is checked stays a guest', async ({ phone, services }) => {
    const answer = hold(phone, services, authApi.loginOtpValidation)
    await askForCode(phone, '500000001')
    await answer.asked
    await phone.mouse.click(100, 100)
    await answer()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.button('Login')).toBeVisible()

    await phone.button('Login').click()
    await expect(phone.getByPlaceholder('5XXXXXXXX').filter({ visible: true })).toHaveValue('')
    expect(await phone.evaluate(() => JSON.stringify(localStorage))).not.toContain('USR1001')
  })

  test('with an unfinished registration completes it', async ({ phone }) => {
    await askForCode(phone, '512345678')
    await expect(phone.getByText('Create a new account')).toBeVisible()
  })

  test('with a blocked account is told why, and can sign out again', async ({ phone }) => {
    await askForCode(phone, '500000005')
    await expect(phone.getByText('Three orders were not paid.')).toBeVisible()
    await expect(phone.getByRole('link', { name: /920000000/ })).toBeVisible()
    await phone.back()
    // Behind the sheet is the home screen of the account, which gives the reason as well.
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.getByText('Three orders were not paid.')).toBeVisible()
    await phone.button('Menu').click()
    await phone.button('Settings').click()
    await phone.button('Logout').click()
    await phone.button('Yes').click()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
  })
})

test('the registration asks for the kind of account if none was given', async ({ phone }) => {
  await expect(phone.button('Get OTP')).toBeVisible()
  await openRoute(phone, 'AuthLoading')
  await expect(phone.button('Individual')).toBeVisible()
  await phone.back()
  await expect(phone.getByText('Are you sure you want to Exit ?')).toBeVisible()
  await phone.button('No').click()
  await phone.button('Company').click()
  await expect(phone.field('Company Name')).toBeVisible()
})

test('a guest who signs in finds the lists filled that he had opened before', async ({ phone, services }) => {
  await phone.button('Skip').click()
  await phone.button('Menu').click()
  await phone.button('Favourite').click()
  await expect(phone.getByText("You haven't placed any orders yet")).toBeVisible()
  await phone.tab('Wallet').click()
  await phone.button('All Transactions').click()
  await expect(phone.getByText("You don't have any transactions")).toBeVisible()

  await phone.tab('Orders').click()
  await openRoute(phone, 'AutoCompleteLocScreen', { onGoBack: () => {} })
  await expect(phone.getByText('Saved pickup locations')).toBeVisible()
  await openRoute(phone, 'SettingsScreen')
  await phone.button('Login').click()
  await askForCode(phone, '500000003')
  await expect(phone.getByText('Hello, Khalid Al Otaibi')).toBeVisible()
  await phone.button('Back').click()
  await expect.poll(() => services.received(placesApi.getFavoriteLocation)).toHaveLength(1)
  await phone.tab('Home').click()
  await expect(phone.button('Send Request').first()).toBeVisible()
  await phone.tab('Wallet').click()
  await expect(phone.getByText(/TRX\d/).first()).toBeVisible()
})
