import type { ScreenParams } from '#/app/routeParams'
import { setLanguage, t } from '#/core/translations'
import { nameOf } from '#/ui/names'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

/** Every screen opens, shows something, and can be left again. */

test.use({ signedInAs: '0500000003' })

type Name = keyof ScreenParams

/** Screens without a back button: they are left by the phone's back key or a swipe. */
const withoutBackButton: Name[] = [
  'RequestedOrderScreen',
  'CurrentOrderScreen',
  'CompletedOrderScreen',
  'CancelledOrderScreen',
  'MonthlyContractAddressScreen',
  'MenuContractList',
  'ContractsListScreen',
]

const phones = [
  { language: 'ara', os: 'android', what: 'an Android phone in Arabic' },
  { language: 'en', os: 'ios', what: 'an iPhone in English' },
  { language: 'urd', os: 'android', what: 'an Android phone in Urdu' },
] as const

for (const { language, os, what } of phones) {
  test.describe(`on ${what}`, () => {
    test.use({ language, os })
    for (const half of [0, 1]) {
      test(`every screen opens and can be left, half ${half + 1}`, async ({ phone, services }) => {
        test.slow()
        setLanguage(language)
        const home = phone.getByRole('heading', { name: 'Khalid Al Otaibi' }).filter({ visible: true })
        const back = phone.button(new RegExp(`^${nameOf('back')}$`))
        /** A title, a button or a field, other than the tabs. */
        const content = phone.locator(':is(h1, button, input):not([role="tablist"] *)').filter({ visible: true })
        const params = everyRoute(services.books, 'USR1003')
        const names = (Object.keys(params) as Name[]).filter((name) => name !== 'MainScreen')
        await expect(home).toBeVisible()
        for (const name of names.filter((_, index) => index % 2 === half)) {
          await test.step(name, async () => {
            await openRoute(phone, name, params[name])
            await expect(home).toBeHidden()
            await expect(content.first()).toBeVisible()
            await expect(phone.button(t('Try_again'))).toHaveCount(0)
            // Like the dashboard, this one is a first screen: going back would leave the app.
            if (name === 'InitialScreen') await openRoute(phone, 'MainScreen')
            else if (withoutBackButton.includes(name)) await phone.back()
            // Unlike a click, the event does not wait until the screen has slid in.
            else await back.dispatchEvent('click')
            await expect(home).toBeVisible()
          })
        }
      })
    }
  })
}
