import { expect, type Phone, test } from './phone'

test.use({ signedInAs: '0500000001' })

const drag = async (phone: Phone, by: { x: number; y: number }) => {
  await phone.mouse.move(200, 300)
  await phone.mouse.down()
  await phone.mouse.move(200 + by.x, 300 + by.y, { steps: 5 })
  await phone.mouse.up()
}

test('only a drag chooses the place under the pin', async ({ phone, services }) => {
  const lookUps = () =>
    services.requests.flatMap(({ path, input }) => (path === '/maps/api/geocode/json' ? String(input.latlng) : []))
  await expect(phone.getByText('Pick-up', { exact: true })).toBeVisible()
  await expect.poll(() => lookUps().length).toBeGreaterThan(0)
  const before = lookUps().length

  await drag(phone, { x: 0, y: 120 })
  await expect.poll(() => lookUps().length).toBe(before + 1)
  const [latitude = 0, longitude = 0] = (lookUps().at(-1) ?? '').split(',').map(Number)
  expect(latitude).toBeGreaterThan(24.7137)
  expect(longitude).toBeCloseTo(46.6753, 4)
  await expect(phone.getByText(/Riyadh \d{5}/)).toBeVisible()

  await phone.mouse.dblclick(200, 300)
  await phone.button('Map type').click()
  await phone.getByRole('tab', { name: 'Orders' }).click()
  await phone.setViewportSize({ width: 390, height: 700 })
  await phone.getByRole('tab', { name: 'Home' }).click()
  await phone.pass({ minutes: 1 })
  expect(lookUps()).toHaveLength(before + 1)

  await drag(phone, { x: 80, y: 0 })
  await expect.poll(() => lookUps().length).toBe(before + 2)
})
