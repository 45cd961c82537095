import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test'
import type { UserRecord } from '#/core/records'
import type { Language } from '#/core/translations'
import { type Services, startServices } from '../services/server'

export { expect }

/** The map's geocoding service, which gives the address of a point. */
export const geocoder = '/maps/api/geocode/json'

/** A customer's phone. Its clock starts on Tuesday, 22 December 2026, at 9:41 in Riyadh. */
export type Phone = Page & {
  /** A visible control by its accessible name. */
  button(name: string | RegExp): Locator
  field(name: string | RegExp): Locator
  /** A tab of the bar at the bottom of the app, or of several lists side by side. */
  tab(name: string): Locator
  /** Sets the clocks of the phone and the services forward, without waiting. */
  pass(time: { minutes?: number; hours?: number; days?: number }): Promise<void>
  /** Stops the phone's clock meanwhile, to check what the app shows or allows only for a moment. */
  still(moment: () => Promise<void>): Promise<void>
  /** Goes back by the phone's own means: the key of Android, the gesture of an iPhone. */
  back(): Promise<void>
  /** Waits for a new text message, and returns the one-time code in it. */
  code(): Promise<string>
  /** Starts the app again, and keeps what the phone has stored. The app is already open when a test begins. */
  open(): Promise<void>
  /** Skips the animation that plays whenever the app starts. */
  passSplash(): Promise<void>
}

type Settings = {
  os: 'android' | 'ios'
  /** The language that is stored on the phone; null before the very first start. */
  language: Language | null
  /** The mobile number of the sample account that is signed in, such as "0500000001". */
  signedInAs: string | undefined
}

/**
 * Every test has its own services and its own phone:
 *
 *   test.use({ language: 'ara', signedInAs: '0500000001' })
 *   test('books a truck', async ({ phone, services }) => { … })
 */
export const test = base.extend<
  Settings & {
    day: Day
    services: Services
    phone: Phone
    /**
     * Another customer's phone, at the same services:
     *
     *   const hers = await switchOnAnother({ signedInAs: '0500000002', language: 'ara' })
     */
    switchOnAnother: (settings: Partial<Settings>) => Promise<Phone>
  }
>({
  os: ['android', { option: true }],
  language: ['en', { option: true }],
  signedInAs: [undefined, { option: true }],

  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from here which fixtures this one needs.
  day: async ({}, use) => use(startDay()),

  services: async ({ day }, use) => {
    const services = await startServices({ now: day.now, app: process.env.DEV_APP })
    await use(services)
    await services.close()
  },

  phone: async ({ page, day, services, os, language, signedInAs }, use) => {
    const { phone, mistakes } = await switchOn(page, { day, services, os, language, signedInAs })
    await use(phone)
    expect(mistakes, 'mistakes in the app').toEqual([])
  },

  switchOnAnother: async ({ browser, day, services, os, language }, use, info) => {
    // Two phones need twice the time, above all on a busy machine.
    info.setTimeout(2 * info.timeout)
    const others: Awaited<ReturnType<typeof switchOn>>[] = []
    await use(async (settings) => {
      const page = await (await browser.newContext()).newPage()
      const other = await switchOn(page, { day, services, os, language, signedInAs: undefined, ...settings })
      others.push(other)
      return other.phone
    })
    for (const { phone, mistakes } of others) {
      expect(mistakes, 'mistakes in the app of another phone').toEqual([])
      await phone.context().close()
    }
  },
})

/** Returns a new phone with the app open, and a list that collects the app's uncaught errors. */
async function switchOn(
  page: Page,
  { day, services, os, language, signedInAs }: Settings & { day: Day; services: Services },
) {
  const user = signedInAs ? services.books.userOf(signedInAs) : undefined
  await page.addInitScript(fillStorage, { os, language, user })
  await page.clock.install({ time: day.now() })
  const mistakes: Error[] = []
  let read = 0
  page.on('pageerror', (mistake) => mistakes.push(mistake))
  // Text messages cover the back button for a while. A click closes them; one on a link would open it instead.
  const messages = page.getByRole('status').filter({ hasNotText: '://' })
  // They also close by themselves, perhaps just before the click.
  const close = (message: Locator) => message.dispatchEvent('click', undefined, { timeout: 1000 }).catch(() => {})
  await page.addLocatorHandler(messages, close)

  const phone: Phone = Object.assign(page, {
    button: (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }),
    field: (name: string | RegExp) => page.getByRole('textbox', { name }).filter({ visible: true }),
    tab: (name: string) => page.getByRole('tab', { name, exact: true }),
    async pass({ minutes = 0, hours = 0, days = 0 }) {
      const ms = ((days * 24 + hours) * 60 + minutes) * 60_000
      day.pass(ms)
      await page.clock.fastForward(ms)
    },
    async still(moment) {
      await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000)
      await moment()
      await page.clock.resume()
    },
    back: () => page.evaluate(() => history.back()),
    async code() {
      const unread = () => services.textMessages.slice(read).findLast(({ link }) => !link)?.text
      await expect.poll(unread, 'a text message').toBeTruthy()
      const code = /\d{4}/.exec(unread() ?? '')?.[0] ?? ''
      read = services.textMessages.length
      return code
    },
    async open() {
      await page.goto(`${services.url}/app/?phone=${os}`)
      await phone.passSplash()
    },
    async passSplash() {
      // The animation starts one frame after its first picture is drawn.
      await page.locator('#root svg g > *').first().waitFor({ state: 'attached' })
      await page.evaluate(() => new Promise((done) => requestAnimationFrame(done)))
      await phone.pass({ minutes: 0.1 })
    },
  } satisfies Omit<Phone, keyof Page>)
  await phone.open()
  return { phone, mistakes }
}

/** Opens one of several lists side by side, and waits until it is in its place. */
export async function openList(phone: Phone, name: string) {
  await phone.tab(name).click()
  await expect(phone.getByRole('tabpanel', { name, exact: true })).toBeInViewport({ ratio: 1 })
}

/** Waits for a text that is shown only for a moment: checks every frame. Call it before the text appears. */
export const glimpse = (phone: Phone, text: string) =>
  phone.waitForFunction((text) => document.body.textContent.includes(text), text)

/** Switches to another app and back. */
export const lookElsewhere = (phone: Phone) =>
  phone.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })

/** Takes an Android phone indoors, where it finds no position. It still knows the one of hours ago. */
export const goIndoors = (phone: Phone) => phone.evaluate(() => localStorage.setItem('android.indoors', 'yes'))

/** Something that a test lets happen: others wait for `isOpen`, until the test calls `open`. */
export function gate() {
  let open = () => {}
  const isOpen = new Promise<void>((resolve) => (open = resolve))
  return { open, isOpen }
}

/**
 * Holds back the next answer of a call: `await answer.asked` waits for the request, `await answer()` releases the
 * answer and waits until the phone has received it. If a test never releases it, the phone gets no answer.
 *
 * After the app was closed, hold back several answers: a request that it had sent before can still arrive.
 */
export function hold(phone: Phone, services: Services, call: string | { path: string }, answers = 1) {
  const path = typeof call === 'string' ? call : call.path
  const { open, isOpen } = gate()
  services.fail(path, { late: isOpen }, answers)
  const [start = ''] = path.split(':')
  const asked = new Promise<Request>((resolve) => {
    phone.on('request', (request) => request.url().includes(start) && resolve(request))
  })
  const answer = async () => {
    open()
    const response = await (await asked).response()
    await response?.finished()
  }
  return Object.assign(answer, { asked })
}

type Day = ReturnType<typeof startDay>

/** The clock that the phone and the services share. */
function startDay() {
  let passed = 0
  const [morning, start] = [Date.parse('2026-12-22T09:41:00+03:00'), Date.now()]
  return {
    now: () => new Date(morning + passed + Date.now() - start),
    pass: (ms: number) => {
      passed += ms
    },
  }
}

/** Fills the storage of a new phone. Runs in the page, before the app. */
function fillStorage({ os, language, user }: { os: string; language: Language | null; user?: UserRecord }) {
  // The page "about:blank", which tests open to close the app, has no storage.
  if (location.protocol === 'about:' || !language || localStorage.length > 0) return
  const { userID, mobileNumber, token: userToken } = user ?? {}
  const direction = language === 'en' ? 'ltr' : 'rtl'
  // A customer who is signed in has already answered the phone's questions for permissions.
  const answers = user && {
    'permission.location': 'yes',
    'permission.notifications': 'yes',
    'permission.tracking': 'yes',
  }
  const stored = { localize: language, direction, userID, mobileNumber, userToken, ...answers }
  for (const [key, value] of Object.entries(stored)) {
    if (value) localStorage.setItem(`${os}.${key}`, value)
  }
}
