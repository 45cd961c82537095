import type { Locator } from '@playwright/test'
import { placesApi } from '#/places/api'
import { addOrder } from '../services/orders/pastOrders'
import { choose, standHere } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

test.describe('the phone page', () => {
  test.use({ viewport: { width: 1280, height: 900 }, isMobile: false, hasTouch: false })

  test('runs the app in an Android phone, and in an iPhone with one click', async ({ page, services }) => {
    await page.goto(services.url)
    const app = () => page.frame({ url: /\/app\// })
    const drawing = page.frameLocator('iframe').locator('#root svg').first()
    await expect(drawing).toBeVisible()
    expect(app()?.url()).toContain('phone=android')

    await page.getByRole('button', { name: 'iPhone' }).click()
    await expect.poll(() => app()?.url()).toContain('phone=ios')
    await expect(drawing).toBeVisible()
    await expect(page.getByText('0500000001')).toBeVisible()
  })
})

test.describe('a phone beside another one in the same browser', () => {
  test.use({ signedInAs: '0500000003', language: 'ara' })

  test('is answered in its own language', async ({ phone, services, context }) => {
    await phone.evaluate(() => localStorage.setItem('ios.localize', 'en'))
    const other = await context.newPage()
    await other.goto(`${services.url}/app/?phone=ios`)
    await expect(other.locator('#root svg').first()).toBeVisible()

    await phone.tab('طلباتي').click()
    await phone.tab('حالي').click()
    await expect(phone.getByText('الرياض', { exact: true }).first()).toBeVisible()
    await phone.tab('المحفظة').click()
    await phone.button('إضافة بطاقة').click()
    await expect(phone.frameLocator('iframe').getByLabel('رقم البطاقة')).toBeVisible()
    // The page in the frame sends no header with the language: the services read it from this cookie.
    expect(await phone.evaluate(() => document.cookie)).toContain('language=ara')
  })
})

test.describe('on a phone with bars above and below the screen', () => {
  test.use({ signedInAs: '0500000003', os: 'ios' })

  test('the app leaves exactly these bars free', async ({ phone, services }) => {
    await phone.goto(`${services.url}/app/?phone=ios&inset=47,34`)
    await phone.passSplash()
    await expect(phone.button('Monthly Rent')).toBeVisible()
    await openRoute(phone, 'MonthlyTripForm')
    const end = async () => {
      const { y = 0, height = 0 } = (await phone.button('DONE').boundingBox()) ?? {}
      return y + height
    }
    // From the bottom: the phone's bar of 34, the app's tabs of 72, and 16 up to the button.
    await expect.poll(end).toBe(844 - 34 - 72 - 16)

    // A long text message must not cover the app's own messages under the header.
    services.phones.sendText('966500000003', 'Has it arrived?', `/driverTrip.php?${'orderID=10605&'.repeat(9)}`)
    const message = phone.getByRole('status').filter({ hasText: 'Has it arrived?' })
    await expect.poll(async () => (await message.boundingBox())?.height).toBeLessThan(90)

    await openRoute(phone, 'DriverLocationScreen', { driverID: 'DRV301' })
    await expect.poll(async () => (await phone.button('Back').boundingBox())?.y).toBe(67)
  })
})

test.describe('sheets and messages over a screen', () => {
  test.use({ signedInAs: '0500000001' })

  test('a double tap presses a button once, and nothing behind the sheet', async ({ phone, services }) => {
    await standHere(phone)
    await phone.button('Save').click()
    await phone.field('Enter name').fill('Home')
    await phone.button('SAVE').dblclick()
    await expect(phone.getByText('Location marked as a favorite successfully.')).toBeVisible()
    expect(services.received(placesApi.addFavoriteLocation)).toHaveLength(1)

    await choose(phone, 'Truck Size', 'Dyna')
    await phone.button('Truck Type').dblclick({ delay: 100 })
    await phone.getByRole('radio', { name: 'Regular' }).dblclick()
    await phone.button('Truck Type, Regular').click()
    await expect(phone.getByRole('dialog')).toBeVisible()
  })

  test('a sheet takes the keyboard focus, can be used by keys, and returns the focus', async ({ phone }) => {
    const [menu, size] = [phone.button('Menu'), phone.button(/^Truck Size/)]
    await menu.press('Enter')
    await expect(phone.getByRole('dialog')).toBeFocused()
    await phone.keyboard.press('Tab')
    await expect(phone.button('Profile')).toBeFocused()
    await phone.keyboard.press('Escape')
    await expect(menu).toBeFocused()

    await size.press('Enter')
    await expect(phone.getByRole('dialog')).toBeFocused()
    await phone.keyboard.press('Tab')
    await phone.keyboard.press('Space')
    await expect(size).toHaveAccessibleName('Truck Size, Pickup')
  })
})

test.describe('the contacts of the phone', () => {
  test.use({ signedInAs: '0500000001', language: 'ara' })

  test('offer each number of a person once, however it is written', async ({ phone, services }) => {
    const { orderID } = addOrder(services.books, { userID: 'USR1001' })
    await expect(phone.button('القائمة')).toBeVisible()
    await openRoute(phone, 'RequestedOrderDetailsScreen', { orderID, numberPopUp: true })
    const popUp = phone.getByRole('dialog')
    await popUp.getByRole('button', { name: 'جهات الاتصال' }).first().click()
    await phone.button(/^سماح/).click()
    await phone.button(/Fahad Warehouse/).click()
    const question = phone.getByRole('alertdialog', { name: 'Fahad Warehouse' })
    await expect(question.getByRole('button')).toHaveCount(2)
    await question.getByRole('button', { name: '+966 11 465 0000' }).click()
    await expect(popUp.getByRole('textbox').first()).toHaveValue('966114650000')
  })
})

test.describe('a message on a small phone', () => {
  test.use({ signedInAs: '0500000003', viewport: { width: 360, height: 640 } })

  test('covers no control after a failed check, also not on the next screen', async ({ phone }) => {
    await expect(phone.button('Monthly Rent')).toBeVisible()
    const message = phone.getByRole('alert')
    await openRoute(phone, 'SelectShipmentScreen')
    await phone.still(async () => {
      await phone.button('Next').click()
      await phone.clock.runFor(500)
      expect(await controlsUnder(message)).toEqual([])
      // The filter of this list leaves the title little room.
      await openRoute(phone, 'AllTransactionsScreen')
      await expect(async () => {
        await phone.clock.runFor(100)
        expect(await phone.button('Filter By').isVisible()).toBe(true)
      }).toPass({ timeout: 5000 })
      await phone.clock.runFor(500)
      expect(await controlsUnder(message)).toEqual([])
    })
  })

  test('gives way to the list of truck sizes, which leaves the title free', async ({ phone }) => {
    await phone.button('Book Now').first().click()
    await standHere(phone)
    const message = phone.getByText('Please fill the order details')
    await phone.still(async () => {
      await phone.button('Confirm Pickup').click()
      await phone.clock.runFor(500)
      await expect(message).toBeVisible()
      await phone.button('Truck Size').click()
      await expect(async () => {
        await phone.clock.runFor(100)
        expect(await phone.getByRole('radio', { name: 'Pickup' }).isVisible()).toBe(true)
        expect(await message.count()).toBe(0)
      }).toPass({ timeout: 5000 })
    })
    const title = await phone.getByRole('heading', { name: 'Book Now', includeHidden: true }).boundingBox()
    const list = await phone.getByRole('dialog', { name: 'Truck Size' }).boundingBox()
    expect(list?.y).toBeGreaterThan(Number(title?.y) + Number(title?.height))
  })
})

/** The names of the controls that a message lies over. */
const controlsUnder = (message: Locator) =>
  message.evaluate((message) => {
    const place = message.getBoundingClientRect()
    const controls = [...document.querySelectorAll('[role=button], [role=radio], input, textarea')]
    return controls
      .filter((control) => {
        const { left, right, top, bottom } = control.getBoundingClientRect()
        const isUnder = left < place.right && right > place.left && top < place.bottom && bottom > place.top
        return isUnder && control.checkVisibility()
      })
      .map((control) => control.ariaLabel ?? control.textContent)
  })
