import Geolocation, { type GeolocationResponse } from '@react-native-community/geolocation'
import { appState } from '#/platform/app'
import { askAndroid, inTurn, isAllowed } from '#/platform/permissions'
import { phone } from '#/platform/phone'
import type { Position } from '#/platform/types'

const patienceMs = 10_000
const maximumAge = 2 * 60_000
const permissions = ['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'] as const

/**
 * Whether the position can be read without another question to an Android customer, who may have refused before. If
 * another part of the app is reading it, and perhaps asking him right now, his answer serves both.
 */
export const isPositionAllowed = async () => reading !== undefined || isAllowed(...permissions)

/**
 * Where the phone is now. Everybody who asks meanwhile gets the same answer. On failure it rejects with a `code`: 1 for a
 * refused permission, 2 for no provider (GPS off), 3 for a timeout.
 */
export function currentPosition(): Promise<Position> {
  reading ??= read({ maximumAge })
    .then((found) => (phone.os === 'ios' && !isNew(found) ? nextFound() : found))
    .then(positionOf)
    .finally(() => {
      reading = undefined
    })
  return reading
}

let reading: Promise<Position> | undefined

/** The last position that the phone knows, however old. If it knows none, it looks for one. Rejects in the same way. */
export const lastPosition = (): Promise<Position> => read().then(positionOf)

async function read(age?: { maximumAge: number }): Promise<GeolocationResponse> {
  if (phone.os === 'ios') {
    // The library asks for the permission, but not before the question about tracking, which would be lost.
    await inTurn(async () => {})
  } else {
    Geolocation.setRNConfiguration({ skipPermissionRequests: true })
    if (!(await askAndroid(...permissions))) throw { code: 1 }
  }
  return new Promise<GeolocationResponse>((resolve, reject) =>
    Geolocation.getCurrentPosition(resolve, reject, { ...options(), ...age }),
  ).catch((failure) => {
    // An iPhone does not wait for the customer's answer to its question: the time can be over before.
    if (phone.os === 'ios' && appState() !== 'active') return read(age)
    throw failure
  })
}

const options = () => ({ timeout: patienceMs, enableHighAccuracy: phone.os === 'ios', distanceFilter: 0 })

const isNew = ({ timestamp }: GeolocationResponse) => Date.now() - timestamp < maximumAge

/** Waits for a new position: an iPhone first reports the last one that it knows, whatever age was asked for. */
const nextFound = () =>
  new Promise<GeolocationResponse>((resolve, reject) => {
    const end = (answer: () => void) => {
      clearTimeout(timer)
      Geolocation.clearWatch(watch)
      answer()
    }
    const timer = setTimeout(() => end(() => reject({ code: 3 })), patienceMs)
    const watch = Geolocation.watchPosition(
      (found) => isNew(found) && end(() => resolve(found)),
      () => {},
      options(),
    )
  })

const positionOf = ({ coords: { latitude, longitude } }: GeolocationResponse): Position => ({ latitude, longitude })
