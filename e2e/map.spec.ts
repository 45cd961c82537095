import type { Services } from '../services/server'
import { chooseLoad, chooseTruck, drag, find, pickup, standHere } from './bookingForm'
import { expect, geocoder, goIndoors, hold, type Phone, test } from './phone'

test.use({ signedInAs: '0500000001' })

/** Drags the map until it reacts: a screen that has just opened can miss the first drag. */
const firstDrag = async (phone: Phone, y: number, lookUps: () => string[]) => {
  const before = lookUps().length
  await expect(async () => {
    await drag(phone, { x: 0, y })
    await expect.poll(() => lookUps().length, { timeout: 2000 }).toBe(before + 1)
  }).toPass()
}

const lookUpsOf = (services: Services) => () =>
  services.requests.flatMap(({ path, input }) => (path === geocoder ? String(input.latlng) : []))

test('only a drag chooses the place under the pin', async ({ phone, services }) => {
  const lookUps = lookUpsOf(services)
  await expect(phone.getByText('Pick-up', { exact: true })).toBeVisible()
  // One address is for the form, the other for the position that the app sends to the services.
  await expect.poll(() => lookUps().length).toBe(2)
  await firstDrag(phone, 120, lookUps)
  const [latitude = 0, longitude = 0] = (lookUps().at(-1) ?? '').split(',').map(Number)
  expect(latitude).toBeGreaterThan(24.7137)
  expect(longitude).toBeCloseTo(46.6753, 4)
  await expect(phone.getByText(/Riyadh \d{5}/)).toBeVisible()

  await phone.mouse.dblclick(200, 300)
  await phone.button('Map type').click()
  await phone.tab('Orders').click()
  await expect(phone.getByRole('heading', { name: 'My Orders' })).toBeVisible()
  await phone.setViewportSize({ width: 390, height: 700 })
  await phone.tab('Home').click()
  await phone.pass({ minutes: 1 })
  expect(lookUps()).toHaveLength(3)
  // The orders have been loaded meanwhile, so the app asks for a rating.
  await expect(phone.getByText("We'd love to know!")).toBeVisible()
  await expect(phone.getByRole('dialog')).toHaveCSS('pointer-events', 'auto')
  await phone.back()
  await expect(phone.getByRole('dialog')).toHaveCount(0)

  await drag(phone, { x: 80, y: 0 })
  await expect.poll(() => lookUps().length).toBe(4)
})

test('a position that is found late does not move the map after the customer has dragged it', async ({
  phone,
  services,
}) => {
  const lookUps = lookUpsOf(services)
  await phone.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (found) => {
      const coords = { latitude: 24.75, longitude: 46.7 } as GeolocationCoordinates
      addEventListener('found', () => found({ coords } as GeolocationPosition))
    }
  })
  await phone.open()
  await expect(phone.getByText('Pick-up', { exact: true })).toBeVisible()
  const answer = hold(phone, services, geocoder)
  await firstDrag(phone, 40, lookUps)
  const [latitude = 0] = (lookUps().at(-1) ?? '').split(',').map(Number)
  await phone.evaluate(() => dispatchEvent(new Event('found')))
  await expect.poll(() => lookUps().at(-1)).toBe('24.75,46.7')
  await answer()
  await drag(phone, { x: 40, y: 0 })
  await expect.poll(() => Number(lookUps().at(-1)?.split(',')[0])).toBeCloseTo(latitude, 3)
})

test('a place that is found while another screen covers the map is under the pin after the return', async ({
  phone,
  services,
}) => {
  const lookUps = lookUpsOf(services)
  await standHere(phone)
  await phone.evaluate(() => {
    navigator.geolocation.getCurrentPosition = (found) => {
      const coords = { latitude: 24.75, longitude: 46.7 } as GeolocationCoordinates
      addEventListener('found', () => found({ coords } as GeolocationPosition))
    }
  })
  await phone.button('My location').click()
  await pickup(phone).click()
  await expect(pickup(phone)).toBeHidden()
  await phone.evaluate(() => dispatchEvent(new Event('found')))
  await expect.poll(() => lookUps().at(-1)).toBe('24.75,46.7')
  await phone.back()
  await phone.pass({ minutes: 0.1 })
  await drag(phone, { x: 40, y: 0 })
  await expect.poll(() => lookUps().at(-1)).not.toBe('24.75,46.7')
  expect(Number(lookUps().at(-1)?.split(',')[0])).toBeCloseTo(24.75, 4)
})

/** Flicks the map, which then keeps moving for a second or two. */
const flick = async (phone: Phone) => {
  await phone.mouse.move(200, 300)
  await phone.mouse.down()
  await phone.mouse.move(200, 460, { steps: 3 })
  await phone.mouse.up()
}

test('a position that is not found leaves the chosen place under the pin', async ({ phone, services }) => {
  const latitude = () => Number(lookUpsOf(services)().at(-1)?.split(',')[0])
  await standHere(phone)
  await goIndoors(phone)
  await flick(phone)
  await phone.button('My location').click()
  await phone.pass({ minutes: 0.2 })
  await phone.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  await expect(phone.button('Confirm Pickup')).toBeEnabled()
  // The map glides back to the place that was looked up last. On a busy machine it has already come to rest elsewhere.
  await expect(phone.locator('.leaflet-pan-anim')).toHaveCount(0)
  const chosen = latitude()
  const lookUps = lookUpsOf(services)().length
  await drag(phone, { x: 40, y: 0 })
  await expect.poll(() => lookUpsOf(services)().length).toBe(lookUps + 1)
  expect(latitude()).toBeCloseTo(chosen, 4)
})

test('a button that is pressed while the map still moves uses the place where the map stops', async ({
  phone,
  services,
}) => {
  await standHere(phone)
  await chooseTruck(phone, 'Dyna', 'Regular')
  await chooseLoad(phone, 'Furniture')
  const before = await pickup(phone).textContent()
  await phone.mouse.move(200, 300)
  await phone.mouse.down()
  await phone.mouse.move(200, 460, { steps: 3 })
  await expect(phone.button('Confirm Pickup')).toBeDisabled()
  await phone.mouse.up()
  await phone.button('Confirm Pickup').click()
  await phone.button('Drop Location').click()
  const underPin = lookUpsOf(services)().at(-1)
  await find(phone, 'Kingdom Centre')
  const way = phone.getByLabel(/^Pickup Location, /).filter({ visible: true })
  await expect(way).not.toHaveText(before ?? '')

  await expect(phone.button('Confirm Drop Location')).toBeEnabled()
  const stop = phone.button(/^Stop 1/)
  const centre = await stop.textContent()
  await flick(phone)
  await phone.button('Add a stop').click()
  await expect(phone.button('Delivery location 2')).toBeVisible()
  await expect(phone.button('Confirm Drop Location')).toBeEnabled()
  await expect(phone.button('Delivery location 2')).toBeVisible()
  await expect(stop).not.toHaveText(centre ?? '')

  await phone.button('Confirm Drop Location').click()
  const road = () => services.requests.findLast(({ path }) => path === '/maps/api/directions/json')?.input
  await expect.poll(() => road()?.origin).toBe(underPin)
})
