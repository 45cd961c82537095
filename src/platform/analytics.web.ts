import { config } from '#/core/config'
import type { EventValues } from '#/platform/types'

/** What the phone would have told its analytics services, oldest first: `phoneEvents` in the page's console. */
export const phoneEvents: { service: string; name: string; values?: EventValues }[] = []
Object.assign(globalThis, { phoneEvents })

export function startAttribution(): void {}

export const identifyUser = (id: string): void => void phoneEvents.push({ service: 'user', name: id })

export function trackStep(name: string, isForFacebook = true): void {
  if (config.EventsEnabledTo !== config.ENVIRONMENT) return
  phoneEvents.push({ service: 'kochava', name })
  if (isForFacebook) phoneEvents.push({ service: 'facebook', name })
}

export const trackFirebase = (name: string, values: EventValues): void =>
  void phoneEvents.push({ service: 'firebase', name, values })

export const trackAppsFlyer = (name: string, values: EventValues): void =>
  void phoneEvents.push({ service: 'appsflyer', name, values })
