import { config } from '#/core/config'
import { isTracked } from '#/platform/tracking'
import type { EventValues } from '#/platform/types'

/** The events that a phone would send, oldest first. Read them in the browser's console as `phoneEvents`. */
export const phoneEvents: { service: string; name: string; values?: EventValues }[] = []
Object.assign(globalThis, { phoneEvents })

export function startAttribution(): void {}

export const identifyUser = (id: string | null): void =>
  void isTracked().then((isKnown) => isKnown && phoneEvents.push({ service: 'user', name: id ?? 'nobody' }))

export function trackStep(name: string, isForFacebook = true): void {
  if (config.EventsEnabledTo !== config.ENVIRONMENT) return
  phoneEvents.push({ service: 'kochava', name })
  if (isForFacebook) phoneEvents.push({ service: 'facebook', name })
}

const tell = async (service: string, name: string, values: EventValues) =>
  phoneEvents.push({ service, name, values: (await isTracked()) ? values : {} })

export const trackFirebase = (name: string, values: EventValues): void => void tell('firebase', name, values)
export const trackAppsFlyer = (name: string, values: EventValues): void => void tell('appsflyer', name, values)
