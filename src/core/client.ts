import { type BaseKey, config } from '#/core/config'
import { freshFetch } from '#/platform/freshFetch'

/**
 * The one way to the Tovrak services. A call is declared once, in the `api.ts` of the room that owns it:
 *
 *   getTimeSlots: get<{ truckType: string }, TimeSlotDay[]>('BASE_API_ORDERS', '/api/v1/order/getTimeSlots')
 *
 * The app calls it, and the local services must implement it under the same name (`Handlers` in services/handlers.ts).
 * A call resolves to the service's reply, whatever its HTTP status. Where none comes it throws `NoAnswer`, and nothing else.
 */

/** The connection was lost, or what came back is no reply: the one failure that is caught and told to the customer. */
export class NoAnswer extends Error {
  override name = 'NoAnswer'
}

/** What a call answers, or nothing where no answer came: for what the customer need not hear of. */
export const ifAnswered = <Reply>(call: Promise<Reply>): Promise<Reply | undefined> =>
  call.catch((failure: unknown) => {
    if (failure instanceof NoAnswer) return undefined
    throw failure
  })

/** Asks an address for JSON. A line that stays silent for so many minutes is a lost one. */
export async function askJson<Reply>(url: string, request?: RequestInit, minutes = 2): Promise<Reply> {
  const line = new AbortController()
  // A phone that has slept finds its timers due at once: only the time that it was awake counts.
  let seconds = minutes * 60
  const patience = setInterval(() => {
    seconds -= 10
    if (seconds <= 0) line.abort()
  }, 10_000)
  const hangUp = () => line.abort()
  request?.signal?.addEventListener('abort', hangUp)
  try {
    return await (await freshFetch(url, { ...request, signal: line.signal })).json()
  } catch (failure) {
    console.info('no answer:', url.split('?', 1)[0], failure instanceof Error ? failure.message : failure)
    throw new NoAnswer(url.split('?', 1)[0])
  } finally {
    clearInterval(patience)
    request?.signal?.removeEventListener('abort', hangUp)
  }
}

/**
 * The time of one customer with this phone, which ends as he leaves. A phone asks a service only a few things at a time: the next customer would wait behind
 * what this one still wants to know.
 */
let visit = new AbortController()

/** The customer has left: what is still on its way to him reaches nobody, least of all the next one. */
export const dropAnswers = () => {
  visit.abort()
  visit = new AbortController()
}

/** An answer for whoever is the phone's customer now, be it of a service or of the phone: once he has left, it never comes. */
export function whileHere<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const mine = visit
  return new Promise((resolve, reject) => {
    answer.then(
      (value) => mine === visit && resolve(value),
      (failure) => mine === visit && reject(failure),
    )
  })
}

/** What every service answers: `success` with the payload, or `error` with a text to show. */
export type ApiReply<Payload, Beside = unknown> = (
  | { success: Payload; error?: undefined }
  | { success?: undefined; error: string }
) &
  Partial<Beside>

/** A file of the phone, as a form sends it. */
export type FileToSend = { uri: string; name?: string; type: string }

type Kind = 'get' | 'json' | 'delete' | 'form' | 'empty'

export type Call<Input = never, Payload = unknown, Beside = unknown> = {
  (...input: Input extends undefined ? [] : [input: Input]): Promise<ApiReply<Payload, Beside>>
  readonly method: 'GET' | 'POST' | 'DELETE'
  readonly kind: Kind
  readonly path: string
  /** Fields of the input that travel in the address although the call has a body. */
  readonly query: readonly string[]
}

type Options = {
  query?: string[]
  headers?: Record<string, string>
  /** Asked for whoever holds a link: the answer also comes when the phone's customer leaves meanwhile. */
  forAnyone?: boolean
}

function declare(method: 'GET' | 'POST' | 'DELETE', kind: Kind) {
  return <Input, Payload, Beside = unknown>(base: BaseKey, path: string, options: Options = {}) => {
    const query = options.query ?? []
    const ask = async (input: object) => {
      const inAddress = Object.entries(input).filter(([name]) => kind === 'get' || query.includes(name))
      const inBody = Object.entries(input).filter(([name]) => !inAddress.some(([taken]) => taken === name))
      const body = kind === 'get' || kind === 'empty' ? undefined : await bodyOf(kind, inBody)
      const headers = body === undefined ? undefined : { ...headersOf(kind), ...options.headers }
      // Pictures and papers take their time on a weak line.
      const minutes = kind === 'form' ? 5 : undefined
      const signal = kind === 'get' && !options.forAnyone ? visit.signal : undefined
      return askJson(buildUrl(config[base], path, inAddress), { method, headers, body, signal }, minutes)
    }
    const send = (input: object = {}) => (options.forAnyone ? ask(input) : whileHere(ask(input)))
    return Object.assign(send, { method, kind, path, query }) as unknown as Call<Input, Payload, Beside>
  }
}

export const get = declare('GET', 'get')
export const post = declare('POST', 'json')
export const deleteJson = declare('DELETE', 'delete')
/** A form with files; structured values travel as their JSON text. */
export const postForm = declare('POST', 'form')
export const postEmpty = declare('POST', 'empty')

/** JSON calls that carry an Apple Pay token send one header more. */
export const withApplePay: Options = { headers: { 'Access-Control-Allow-Origin': '*' } }

export function buildUrl(origin: string, path: string, pairs: [string, unknown][]): string {
  const query = pairs
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value)).replace(/[!'()*]/g, percent)}`)
  return origin + path + (query.length > 0 ? `?${query.join('&')}` : '')
}

const percent = (letter: string) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`

/** The HTTP client writes the header of a form itself: it alone knows the boundary. */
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

/** A form takes a file's bytes: a phone's from its storage, the browser's from an address of the page. */
async function filePart(file: FileToSend): Promise<Blob> {
  if (typeof document === 'undefined') {
    const { File: StoredFile } = await import('expo-file-system')
    const { uri, name = 'file', type } = file
    return { name, type, bytes: async () => new Uint8Array(await new StoredFile(uri).arrayBuffer()) } as unknown as Blob
  }
  const bytes = await (await fetch(file.uri)).blob()
  return new File([bytes], file.name ?? 'file', { type: file.type })
}
