import { type BaseKey, config } from '#/core/config'
import { filePart } from '#/platform/filePart'
import { freshFetch } from '#/platform/freshFetch'
import type { FileToSend } from '#/platform/types'

/**
 * The one way to the Tovrak services. A call is declared once, in the `api.ts` of the room that owns it:
 *
 *   getTimeSlots: get<{ truckType: string }, TimeSlotDay[]>('BASE_API_ORDERS', '/api/v1/order/getTimeSlots')
 *
 * The app calls it, and the local services must implement it under the same name (`Handlers` in services/handlers.ts).
 * A call resolves to the service's reply: `success` or `error`. If no reply comes, it throws `NoAnswer`.
 */

/** No reply came, or something else than JSON. Callers catch only this error, and tell the customer. */
export class NoAnswer extends Error {
  override name = 'NoAnswer'
}

/** Waits for a reply, and returns undefined if none comes: for requests that may fail without a message. */
export const ifAnswered = <Reply>(call: Promise<Reply>): Promise<Reply | undefined> =>
  call.catch((failure: unknown) => {
    if (failure instanceof NoAnswer) return undefined
    throw failure
  })

/** With these statuses a gateway between phone and service says that it got no answer from the service. */
const gatewayFailures = [502, 503, 504]

/** Requests a record from an address, as JSON. */
export const askJson = <Reply>(url: string, request?: RequestInit) =>
  ask(url, request, async (response) => recordFrom(await response.text()) as Reply)

/** Reads a record. A field with null counts as missing, so that screens need to expect only one of the two. */
function recordFrom(text: string, keepsNull = false): object {
  const record: unknown = JSON.parse(text, keepsNull ? undefined : withoutNull)
  if (!(record instanceof Object)) throw new Error('not a record')
  return record
}

/** Lists lose their nulls too: `filter` skips the gaps that removed elements have left. */
const withoutNull = (_name: string, value: unknown) =>
  Array.isArray(value) ? value.filter(() => true) : (value ?? undefined)

/** Sends a request and reads its answer. If that fails, no answer has come. Gives up after so many minutes. */
async function ask<Reply>(
  url: string,
  request: RequestInit | undefined,
  read: (response: Response) => Promise<Reply>,
  minutes = 2,
): Promise<Reply> {
  const line = new AbortController()
  // One long timer would end the request as soon as a sleeping phone wakes up. Short steps count only the time awake.
  let seconds = minutes * 60
  const patience = setInterval(() => {
    seconds -= 10
    if (seconds <= 0) line.abort()
  }, 10_000)
  const hangUp = () => line.abort()
  request?.signal?.addEventListener('abort', hangUp)
  try {
    const response = await freshFetch(url, { ...request, signal: line.signal })
    if (gatewayFailures.includes(response.status)) throw new Error(`status ${response.status}`)
    return await read(response)
  } catch (failure) {
    console.info('no answer:', url.split('?', 1)[0], failure instanceof Error ? failure.message : failure)
    throw new NoAnswer(url.split('?', 1)[0])
  } finally {
    clearInterval(patience)
    request?.signal?.removeEventListener('abort', hangUp)
  }
}

/**
 * Ends the open requests when the customer signs out. A phone sends only a few requests at a time, so those of the former
 * customer would delay the sign-in of the next one.
 */
let visit = new AbortController()

/** Drops all answers that are still to come: the customer has signed out, and the next one must not get them. */
export const dropAnswers = () => {
  visit.abort()
  visit = new AbortController()
}

/** Waits for an answer of a service or of the phone. It never comes if the customer signs out meanwhile. */
export function whileHere<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const mine = visit
  return new Promise((resolve, reject) => {
    answer.then(
      (value) => mine === visit && resolve(value),
      (failure) => mine === visit && reject(failure),
    )
  })
}

/**
 * The reply of every service: `success` with the payload, or `error` with a text to show, which can be empty. Whether a
 * call has succeeded is decided here, by `replyOf`. All others only look whether there is a `success`.
 */
export type ApiReply<Payload, Beside = unknown> = (
  | { success: Payload; error?: undefined }
  | { success?: undefined; error: string }
) &
  Partial<Beside>

/**
 * Brings the answer of a service into the form of `ApiReply`. An answer can hold a `success` that is empty, an `error`
 * beside its `success`, or neither of them. With neither, a failing status means that the service has not answered.
 */
async function replyOf(response: Response, { payload, isCount, keepsNull }: Options): Promise<object> {
  const text = await response.text()
  const answer: { success?: unknown; error?: unknown } =
    payload === 'none' && !text.startsWith('{') ? {} : recordFrom(text, keepsNull)
  const { success, error, ...beside } = answer
  const isDone = success || (isCount && success === 0) || (payload && response.ok && success === undefined && !error)
  if (isDone) return { ...beside, success: payload ? answer : success }
  // An error can be a record too: a `message`, with more fields beside it.
  const { message, ...more } = error instanceof Object ? (error as { message?: unknown }) : { message: error }
  if (typeof message !== 'string' && !response.ok) throw new Error(`status ${response.status}`)
  return { ...beside, ...more, error: typeof message === 'string' ? message : '' }
}

type Kind = 'get' | 'json' | 'delete' | 'form' | 'empty'

export type Call<Input = never, Payload = unknown, Beside = unknown> = {
  (...input: Input extends undefined ? [] : [input: Input]): Promise<ApiReply<Payload, Beside>>
  readonly method: 'GET' | 'POST' | 'DELETE'
  readonly kind: Kind
  readonly path: string
  /** Fields of the input that are sent in the address, although the call has a body. */
  readonly query: readonly string[]
  readonly payload: Options['payload']
}

type Options = {
  query?: string[]
  headers?: Record<string, string>
  /** For pages that anybody can open by a link: the answer comes even if the customer signs out meanwhile. */
  forAnyone?: boolean
  /** The payload is a number, and 0 is an answer too. In all other calls 0 means a refusal. */
  isCount?: boolean
  /**
   * For services that answer without `success`: the payload is the whole body, or there is none and the body may be
   * anything. Such a call has succeeded if its status says so and there is no `error`.
   */
  payload?: 'body' | 'none'
  /** For a record that is merged into an older one: a null there deletes the old value. */
  keepsNull?: boolean
}

function declare(method: 'GET' | 'POST' | 'DELETE', kind: Kind) {
  return <Input, Payload, Beside = unknown>(base: BaseKey, path: string, options: Options = {}) => {
    const { query = [], payload } = options
    const request = async (input: object) => {
      const inAddress = Object.entries(input).filter(([name]) => kind === 'get' || query.includes(name))
      const inBody = Object.entries(input).filter(([name]) => !inAddress.some(([taken]) => taken === name))
      const body = kind === 'get' || kind === 'empty' ? undefined : await bodyOf(kind, inBody)
      const headers = body === undefined ? undefined : { ...headersOf(kind), ...options.headers }
      // Files take long to upload on a slow connection.
      const minutes = Object.values(input).flat().some(isFile) ? 5 : undefined
      const signal = kind === 'get' && !options.forAnyone ? visit.signal : undefined
      const url = buildUrl(config[base], path, inAddress)
      return ask(url, { method, headers, body, signal }, (response) => replyOf(response, options), minutes)
    }
    const send = (input: object = {}) => (options.forAnyone ? request(input) : whileHere(request(input)))
    return Object.assign(send, { method, kind, path, query, payload }) as unknown as Call<Input, Payload, Beside>
  }
}

export const get = declare('GET', 'get')
export const post = declare('POST', 'json')
export const deleteJson = declare('DELETE', 'delete')
/** A form with files. Lists and records are sent as JSON text. */
export const postForm = declare('POST', 'form')
export const postEmpty = declare('POST', 'empty')

/** Calls with an Apple Pay token send one more header. */
export const withApplePay: Options = { headers: { 'Access-Control-Allow-Origin': '*' } }

export function buildUrl(origin: string, path: string, pairs: [string, unknown][]): string {
  const query = pairs
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value)).replace(/[!'()*]/g, percent)}`)
  return origin + path + (query.length > 0 ? `?${query.join('&')}` : '')
}

const percent = (letter: string) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`

/** A form gets no content type here: `fetch` adds it, with the boundary that it puts between the parts. */
const headersOf = (kind: Kind): Record<string, string> =>
  kind === 'form' ? { Accept: 'application/json' } : { Accept: 'application/json', 'Content-Type': 'application/json' }

async function bodyOf(kind: Kind, fields: [string, unknown][]) {
  if (kind !== 'form') return JSON.stringify(Object.fromEntries(fields))
  const form = new FormData()
  for (const [name, value] of fields) {
    for (const part of Array.isArray(value) && value.some(isFile) ? value : [value]) {
      if (part === undefined || part === null) continue
      if (isFile(part)) form.append(name, await filePart(part))
      else form.append(name, typeof part === 'object' ? JSON.stringify(part) : String(part))
    }
  }
  return form
}

const isFile = (value: unknown): value is FileToSend =>
  typeof value === 'object' && value !== null && 'uri' in value && 'type' in value
