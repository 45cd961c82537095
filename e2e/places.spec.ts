import { placementApi } from '#/booking/placement/api'
import { setLanguage, t } from '#/core/translations'
import { planCity } from '../services/plans/planPrices'
import { packageRecord, packages } from '../services/trips/packages'
import { choose } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, type Phone, test } from './phone'

/** Places and trucks whose names are repeated, spelled in several ways, or missing in the customer's language. */

const search = async (phone: Phone, field: string, text: string, place: string | RegExp) => {
  await phone.field(field).fill(text)
  await phone.button(place).first().click()
}

test.describe('an Arabic customer', () => {
  test.use({ signedInAs: '0500000001', language: 'ara' })
  test.beforeEach(() => setLanguage('ara'))

  test('books a truck without an Arabic name, between places whose name several cities have', async ({
    phone,
    services,
  }) => {
    await phone.button(t('Select_Pickup_Location')).click()
    await search(phone, t('Enter_Pickup_location'), 'الروضة', /^الروضة.*الرياض/)
    await expect(phone.button(`${t('Pickup_Location')}, الرياض`)).toBeVisible()
    await choose(phone, new RegExp(`^${t('Truck_Size')}`), 'Lowbed')
    await choose(phone, new RegExp(`^${t('Truck_Type')}`), 'سطحة')
    await choose(phone, new RegExp(`^${t('Load_Type')}`), 'سيارات')
    await phone.button(t('DONE')).click()
    await phone.button(t('Confirm_Pickup')).click()

    await phone.button(t('Drop_Location')).last().click()
    await phone.field(t('Enter_Drop_location')).fill(`${services.url}/maps/place/الروضة`)
    await expect(phone.button(/جدة/)).toBeVisible()
    await phone.button(t('Confirm_Drop_Location')).click()
    await expect.poll(() => services.received(placementApi.priceOfOrder).length).toBe(1)
    expect(services.received(placementApi.priceOfOrder)[0]).toMatchObject({
      truckSize: 'Lowbed',
      listOfCities: [{ regions: expect.arrayContaining(['Riyadh']) }, { regions: expect.arrayContaining(['Jeddah']) }],
    })
  })
})

for (const { language, city, shown, pickup } of [
  { language: 'ara', city: 'Makkah', shown: 'مكة المكرمة', pickup: 'مكة مول' },
  { language: 'en', city: 'Makkah', shown: 'Makkah', pickup: 'Makkah Mall' },
  { language: 'urd', city: 'Taif', shown: 'Taif', pickup: 'طائف یونیورسٹی' },
] as const)
  test.describe(`a company in ${city}, in "${language}"`, () => {
    test.use({ signedInAs: '0500000003', language })
    test.beforeEach(() => setLanguage(language))

    test('books a trip of its package there', async ({ phone, services }) => {
      const [bought] = packages(services.books)
      if (!bought) throw new Error('The sample company has no package.')
      bought.city = planCity(city)
      await expect(phone.button(t('Monthly_rent'))).toBeVisible()
      await openRoute(phone, 'TripsHomeScreen', { tripDetails: packageRecord(services.books, bought) })
      await phone.button(t('Select_Pickup_Location')).click()
      await search(phone, t('Enter_Pickup_location'), pickup, new RegExp(`^${pickup}`))
      await phone.button(t('Confirm_Pickup')).click()
      await expect(phone.button(t('Drop_Location')).last()).toBeVisible()
    })

    test('rents a truck there for a month', async ({ phone }) => {
      await phone.button(t('Monthly_rent')).click()
      await phone.button(t('Select_rental_city')).click()
      const cities = phone.getByRole('dialog', { name: t('Select_Rental_City') })
      await cities.getByRole('radio', { name: shown }).click()
      await expect(cities.getByRole('radio', { name: shown })).toBeChecked()
      await cities.getByRole('button', { name: t('confirm') }).click()
      await search(phone, t('Search'), pickup, new RegExp(`^${pickup}`))
      await expect(phone.getByText(new RegExp(`^${pickup}`)).filter({ visible: true })).toBeVisible()
      await phone.button(t('confirm')).click()
      await expect(phone.button(new RegExp(`^${t('Address')}, `))).toContainText(pickup)
    })
  })

test.describe('an Urdu customer', () => {
  test.use({ signedInAs: '0500000001', language: 'urd' })
  test.beforeEach(() => setLanguage('urd'))

  test('sends boxes to a city without an Urdu name', async ({ phone }) => {
    await expect(phone.button(t('Select_Pickup_Location'))).toBeVisible()
    await openRoute(phone, 'ShipmentCityScreen', { type: 'drop', onGoBack: () => {} })
    await search(phone, t('Search'), 'taif', 'Taif')
    await expect(phone.getByText('طائف، سعودی عرب')).toBeVisible()
  })
})
