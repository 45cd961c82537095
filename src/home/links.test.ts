import { expect, it, vi } from 'vitest'
import { deliveryRoute, sharedOrderId } from '#/home/links'

const site = 'https://tovrak.example'

it.each([
  [
    `${site}/driverTrip.php?userID=007&orderID=5&driverID=8&tripCode=%D8%A3%201`,
    'VerifyDelivery',
    { userID: '007', orderID: '5', driverID: '8', tripCode: 'أ 1' },
  ],
  [`${site}/qa/new/driverTrip.php?userID=1`, 'VerifyDeliveryQA', { userID: '1' }],
  [`${site}/driverTrip.php`, 'VerifyDelivery', {}],
])('opens the delivery that %s names', (link, name, params) =>
  expect(deliveryRoute(link, site)).toEqual({ name, params }),
)

it('knows the links of a web site whose setting ends in a slash', async () => {
  vi.stubEnv('EXPO_PUBLIC_WEB_SITE', `${site}/`)
  const { config } = await import('#/core/config')
  expect(deliveryRoute(`${site}/driverTrip.php`, config.WEB_SITE)?.name).toBe('VerifyDelivery')
})

it.each([`${site}/sharedOrder/5`, `${site}.evil.example/driverTrip.php`, 'https://other.example/driverTrip.php', ''])(
  'leaves %s alone',
  (link) => expect(deliveryRoute(link, site)).toBeUndefined(),
)

it.each([
  [`${site}/order/sharedOrder/A1B2`, 'A1B2'],
  [`${site}/sharedOrder/A1B2?fbclid=IwZXh0/bgNh#/top`, 'A1B2'],
  [`${site}/sharedOrder/`, ''],
  [`${site}/news?next=/sharedOrder/A1B2`, undefined],
  [`${site}/SharedOrder/A1B2`, undefined],
])('reads the shared order of %s', (link, orderID) => expect(sharedOrderId(link)).toBe(orderID))
