import { getAnalytics, logEvent, setUserId } from '@react-native-firebase/analytics'
import { getApps } from '@react-native-firebase/app'
import appsFlyer from 'react-native-appsflyer'
import { AppEventsLogger, Settings } from 'react-native-fbsdk-next'
import { config } from '#/core/config'
import { onAppState } from '#/platform/app'
import { isTracked } from '#/platform/tracking'
import type { EventValues } from '#/platform/types'

/**
 * Sends events to the services for attribution and analytics. Without its key a service is off. Errors are only logged,
 * so that no screen fails because of them.
 */

/** Loaded by `require`, because the sources of this library do not pass the type check. */
const { KochavaTracker } = require('react-native-kochava-tracker') as {
  KochavaTracker: {
    instance: {
      registerAndroidAppGuid(guid: string): void
      registerIosAppGuid(guid: string): void
      start(): void
      sendEvent(name: string): void
    }
  }
}

const hasFirebase = getApps().length > 0
const hasAppsFlyer = config.APPS_FLYER_KEY !== ''
const hasKochava = config.ENVIRONMENT === 'prod' && config.ANDROIOD_GUID !== '' && config.IOS_GUID !== ''
const hasFacebook = config.FACEBOOK_APP_ID !== ''
for (const [name, isOn] of Object.entries({ hasFirebase, hasAppsFlyer, hasKochava, hasFacebook })) {
  if (!isOn) console.info(`${name.slice(3)} is off: no key`)
}

/** Only one deployment sends the steps of `trackStep`, so that tests do not count. */
const countsSteps = config.EventsEnabledTo === config.ENVIRONMENT

function quietly(send: () => unknown) {
  Promise.resolve()
    .then(send)
    .catch(() => console.info('an event was not sent'))
}

export function startAttribution(): void {
  if (hasFacebook) quietly(() => Settings.initializeSDK())
  if (hasKochava) {
    quietly(() => {
      KochavaTracker.instance.registerAndroidAppGuid(config.ANDROIOD_GUID)
      KochavaTracker.instance.registerIosAppGuid(config.IOS_GUID)
      KochavaTracker.instance.start()
    })
  }
  if (!hasAppsFlyer) return
  quietly(() =>
    appsFlyer.initSdk({
      devKey: config.APPS_FLYER_KEY,
      appId: config.APP_STORE_ID,
      isDebug: false,
      onInstallConversionDataListener: true,
      onDeepLinkListener: true,
    }),
  )
}

/** Customers who refuse tracking are only counted: their events are sent without values. */
const unlessRefused = async (values: EventValues) => ((await isTracked()) ? values : {})

let customer: string | null = null

function tellCustomer() {
  if (hasFirebase) quietly(async () => setUserId(getAnalytics(), (await isTracked()) ? customer : null))
}
// The customer may have changed his answer in the phone's settings.
onAppState((next) => next === 'active' && tellCustomer())

/** Sets the user of the following events, or null after a sign-out. */
export const identifyUser = (id: string | null): void => {
  customer = id
  tellCustomer()
}

/** A named step on the way from signing in to paying. */
export function trackStep(name: string, isForFacebook = true): void {
  if (!countsSteps) return
  if (hasKochava) quietly(() => KochavaTracker.instance.sendEvent(name))
  if (hasFacebook && isForFacebook) quietly(() => AppEventsLogger.logEvent(name))
}

export const trackFirebase = (name: string, values: EventValues): void => {
  if (hasFirebase) quietly(async () => logEvent(getAnalytics(), name, await unlessRefused(values)))
}

export const trackAppsFlyer = (name: string, values: EventValues): void => {
  if (hasAppsFlyer) quietly(async () => appsFlyer.logEvent(name, await unlessRefused(values)))
}
