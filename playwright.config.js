import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/project.mjs'

/** The time zone of the phones and of the local services. */
process.env.TZ = 'Asia/Riyadh'

/** Journeys through the whole app in a real browser, each with local services of its own. */
export default defineConfig({
  testDir: 'e2e',
  globalSetup: './scripts/build-for-tests.mjs',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '75%',
  // On a busy machine a journey can time out. The report then lists it as flaky.
  retries: process.env.CI ? 1 : 0,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-GB',
    timezoneId: 'Asia/Riyadh',
    permissions: ['geolocation'],
    geolocation: { latitude: 24.7136, longitude: 46.6753 },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
})
