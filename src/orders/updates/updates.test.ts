/*
 * Checks how a driver's records become stops, photos and times, and how a storage address is
 * signed. The signature is calculated a second time with Node's own crypto and compared, so the
 * expected value does not come from the hashing library that the code uses.
 */
import { createHash, createHmac } from 'node:crypto'
import { expect, it } from 'vitest'
import type { PointProgress } from '#/core/records'
import { photosOf, stopsOf, timelineOf } from '#/orders/updates/progress'
import { objectAddress } from '#/orders/updates/storage'

const point = (currentDate: string): PointProgress => ({ status: 'approved', currentDate })
const [first, second] = [point('2026-12-22T08:00:00'), point('2026-12-22T15:30:00')]

// The stops are handed over in reverse, so the first check fails if the sorting by number is lost.
it('stops stand in the order of the way, and the last one completes the trip', () => {
  const stops = stopsOf([{ deliveryPoint2: second }, { deliveryPoint1: first }])
  expect(stops).toEqual([
    { number: 1, point: first },
    { number: 2, point: second },
  ])
  // With two stops, the first keeps its number and the second is labelled as completed, which
  // makes four lines with the acceptance and the pick-up.
  const lines = timelineOf('2026-12-21T07:05:00', first, stops)
  expect(lines.map(({ label }) => label)).toEqual(['Order Accepted', 'Pick-up', 'Delivery Stop 1', 'Completed'])
  expect(lines[3]?.time).toBe('Tue 22 December 2026       3:30 PM')
  // An entry without a date is dropped, and null stands for no stops, so just the pick-up remains.
  expect(timelineOf(undefined, first, stopsOf(null)).map(({ label }) => label)).toEqual(['Pick-up'])
})

it('a signature is no photo', () => {
  // The signature is left out by its name and fleetPhoto1 by its empty address.
  const imagePaths = { fleetPhoto0: '/a', signature: '/b', fleetPhoto1: '' }
  expect(photosOf({ ...first, imagePaths })).toEqual(['/a'])
})

it('signs the address of an object where there is a key, and only there', () => {
  const storage = { STORAGE_URL: 'https://storage.example', BUCKET: 'photos', ACCESS_KEY_ID: '', SECRET_ACCESS_KEY: '' }
  const now = new Date('2026-12-22T06:41:00Z')
  // The space becomes %20, but the slash inside the key stays, because each part of the path is
  // encoded separately.
  const [key, plain] = ['way 1/sign.png', 'https://storage.example/photos/way%201/sign.png']
  expect(objectAddress(key, storage, now)).toBe(plain)
  const signed = new URL(objectAddress(key, { ...storage, ACCESS_KEY_ID: 'ID', SECRET_ACCESS_KEY: 'secret' }, now))
  expect(signed.href.split('?')[0]).toBe(plain)
  expect(signed.href).not.toContain('secret')

  // Returns raw bytes, because each digest is the key of the next step. Only the final signature
  // is written in hex.
  const hmac = (secret: string | Buffer, text: string) => createHmac('sha256', secret).update(text).digest()
  // The signature must be the last parameter: what stands before it is exactly the query that was
  // signed.
  const [query, signature] = signed.search.slice(1).split('&X-Amz-Signature=')
  // The empty line ends the list of headers and has to be there, as each character counts in the
  // digest.
  const request = `GET\n/photos/way%201/sign.png\n${query}\nhost:storage.example\n\nhost\nUNSIGNED-PAYLOAD`
  const digest = createHash('sha256').update(request).digest('hex')
  // Chains the date, region, service and closing word in this order, starting from the secret with
  // its AWS4 prefix.
  const signingKey = ['20261222', 'us-west-2', 's3', 'aws4_request'].reduce<string | Buffer>(hmac, 'AWS4secret')
  const text = `AWS4-HMAC-SHA256\n20261222T064100Z\n20261222/us-west-2/s3/aws4_request\n${digest}`
  expect(signature).toBe(hmac(signingKey, text).toString('hex'))
})
