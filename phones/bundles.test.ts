import { beforeAll, expect, test, vi } from 'vitest'
import { ordersApi } from '#/orders/api'
import { everyRoute } from '../e2e/everyRoute'
// @ts-expect-error: plain JavaScript
import { buildForPhones } from '../scripts/project.mjs'
import { allOf, type View } from './screen'
import { startPhone } from './startPhone'

const phones = ['android', 'ios'] as const

/** Ten times what a busy machine needs. */
vi.setConfig({ testTimeout: 600_000, hookTimeout: 600_000 })

let bundles: string
beforeAll(async () => {
  bundles = await buildForPhones()
})

/** What goes wrong with these views on phones, although the app logs no error. */
function mistakesIn(views: View[]) {
  const mistakes = new Set<string>()
  const hasField = views.some(({ name }) => name.includes('TextInput'))
  for (const { name, children, record } of views) {
    const props = record.memoizedProps
    if (hasField && name.endsWith('ScrollView') && props.keyboardShouldPersistTaps !== 'handled')
      mistakes.add('The first press only closes the keyboard.')
    if (name === 'RCTView' && 'pointerEvents' in props && !props.pointerEvents && props.collapsable !== false)
      mistakes.add('A view is there only while it takes no presses. A field in it would lose the keyboard.')
    if (name === 'RNMapsMarker' && allOf(children).some((view) => view.name.endsWith('ExpoImage')))
      mistakes.add('Android cannot draw the picture in a marker, and ends the app.')
  }
  return mistakes
}

test.each(phones)('every screen opens without a fault on %s', async (os) => {
  const phone = await startPhone(os, bundles)
  expect(phone.faults).toEqual([])
  const { root } = phone.load('src/core/navigation.ts')
  const faults: string[] = []
  for (const [name, params] of Object.entries(everyRoute(phone.services.books, 'USR1003'))) {
    const before = new Set(phone.views().map(({ record }) => record))
    root.navigate(name, params)
    await phone.rest()
    const views = phone.views().filter(({ record }) => !before.has(record))
    for (const fault of [...phone.faults.splice(0), ...mistakesIn(views)]) faults.push(`${name}: ${fault}`)
    if (root.canGoBack()) root.goBack()
  }
  expect(faults).toEqual([])
})

test.each(phones)('a field in a sheet keeps what is typed on %s', async (os) => {
  const phone = await startPhone(os, bundles)
  const named = (name: string) =>
    phone.views().findLast(({ props }) => String(props.accessibilityLabel).startsWith(name)) as View
  phone.load('src/core/navigation.ts').root.navigate('HomeScreen')
  await phone.rest()
  phone.send(named('Goods value'), 'topClick')
  await phone.rest()
  expect(phone.views().findLast(({ props }) => props.role === 'dialog')?.props.pointerEvents).toBe('auto')
  phone.send(named('Please enter the value'), 'topChange', { text: '5', eventCount: 1 })
  await phone.rest()
  expect(named('Please enter the value').props.text).toBe('5')
  expect(phone.textsSet).toEqual([])
})

test.each(phones)('%s shows one alert after the other', async (os) => {
  const phone = await startPhone(os, bundles)
  const { dialog } = phone.load('src/platform/dialog.ts')
  const answered: string[] = []
  for (const title of ['First', 'Second']) dialog(title, '', [{ text: 'OK', onPress: () => answered.push(title) }])
  await phone.rest()
  expect(answered).toEqual(['First', 'Second'])
})

test('an iPhone tells that a list could not be loaded once the customer comes to it', async () => {
  const phone = await startPhone('ios', bundles)
  phone.services.fail(ordersApi.completedOrdersOfSpecificUser, { error: 'Closed' })
  phone.services.fail(ordersApi.allUserCancelledOrders, { error: 'Closed' })
  phone.load('src/core/navigation.ts').root.navigate('MyOrderScreen', { index: 0 })
  await phone.rest()
  const failures = () => phone.spoken.filter((text) => text === 'Something went wrong').length
  const told = [failures()]
  for (const name of ['Completed', 'Cancelled', 'Completed']) {
    phone.send(phone.views().find(({ props }) => props.accessibilityLabel === name) as View, 'topClick')
    await phone.rest()
    told.push(failures())
  }
  expect(told).toEqual([0, 1, 2, 2])
})

test.each([
  // Google's map reports the mean of the upper and lower latitude, Apple's the one in the middle.
  ['android', 24.901],
  ['ios', 24.8],
] as const)('the first drag after a return to the map chooses the place in its middle on %s', async (os, middle) => {
  const phone = await startPhone(os, bundles)
  const { root } = phone.load('src/core/navigation.ts')
  const report = (event: string, latitude: number) => {
    const region = { latitude, longitude: 46.7, latitudeDelta: 10, longitudeDelta: 5 }
    phone.send(phone.views().find(({ name }) => name === 'RNMapsMapView') as View, event, { region, isGesture: true })
  }
  root.navigate('HomeScreen')
  await phone.rest()
  report('topRegionChange', 24.6)
  // Android takes the covered map out of the window: it may never come to rest.
  root.navigate('NotificationScreen')
  await phone.rest()
  root.goBack()
  await phone.rest()
  report('topRegionChange', 24.7)
  report('topRegionChangeComplete', 24.8)
  await phone.rest()
  const lookUp = phone.services.requests.findLast(({ path }) => path.includes('geocode'))
  expect(Number.parseFloat(String(lookUp?.input.latlng))).toBeCloseTo(middle, 3)
})
