import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'
import { sha256 } from 'js-sha256'
import type { ApiReply } from '#/core/client'
import { config } from '#/core/config'
import { storageKey } from '#/platform/storageKey'

dayjs.extend(utc)

/** The object storage that holds the drivers' signatures. Its addresses must be signed with the app's own key. */

const region = 'us-west-2'

/** Loads a signature as a source for a picture. Returns an error without a text if there is none. */
export async function getSignatures(address: string): Promise<ApiReply<string>> {
  if (!address.includes('s3')) return { success: address }
  const key = address.split('.com/')[1]
  const bytes = key && (await readObject(key))
  return bytes ? { success: `data:image/png;base64,${await inBase64(bytes)}` } : { error: '' }
}

const readObject = (key: string) =>
  fetch(objectAddress(key, { ...config, ...storageKey }, new Date())).then(
    (answer) => (answer.ok ? answer.blob() : undefined),
    () => undefined,
  )

const inBase64 = (bytes: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '')
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(bytes)
  })

type Storage = Pick<typeof config, 'STORAGE_URL' | 'BUCKET'> & typeof storageKey

/** The address of an object, signed for one minute. Without a key it stays unsigned. */
export function objectAddress(key: string, storage: Storage, now: Date) {
  const { STORAGE_URL, BUCKET, ACCESS_KEY_ID, SECRET_ACCESS_KEY } = storage
  const address = new URL(`${STORAGE_URL}/${[BUCKET, ...key.split('/')].map(encoded).join('/')}`)
  if (!ACCESS_KEY_ID || !SECRET_ACCESS_KEY) return address.href

  const time = dayjs(now).utc().format('YYYYMMDD[T]HHmmss[Z]')
  const scope = [time.slice(0, 8), region, 's3', 'aws4_request']
  const query = Object.entries({
    'X-Amz-Algorithm': 'AWS4-HMAC-SHA256',
    'X-Amz-Credential': [ACCESS_KEY_ID, ...scope].join('/'),
    'X-Amz-Date': time,
    'X-Amz-Expires': '60',
    'X-Amz-SignedHeaders': 'host',
  })
    .map(([name, value]) => `${name}=${encoded(value)}`)
    .join('&')
  const request = ['GET', address.pathname, query, `host:${address.host}`, '', 'host', 'UNSIGNED-PAYLOAD'].join('\n')
  const text = ['AWS4-HMAC-SHA256', time, scope.join('/'), sha256(request)].join('\n')
  const first: string | number[] = `AWS4${SECRET_ACCESS_KEY}`
  const signingKey = scope.reduce<string | number[]>((secret, part) => sha256.hmac.array(secret, part), first)
  return `${address.href}?${query}&X-Amz-Signature=${sha256.hmac(signingKey, text)}`
}

const encoded = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, (letter) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`)
