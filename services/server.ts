import { fileURLToPath } from 'node:url'
import multipart from '@fastify/multipart'
import files from '@fastify/static'
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify'
import { accountApi } from '#/account/api'
import { authApi } from '#/auth/api'
import { bookingApi } from '#/booking/api'
import { placementApi } from '#/booking/placement/api'
import { companyApi } from '#/company/api'
import { contractsApi } from '#/contracts/api'
import { sessionApi } from '#/core/api'
import type { Call } from '#/core/client'
import { config } from '#/core/config'
import type { Language } from '#/core/translations'
import { documentsApi } from '#/documents/api'
import { expressApi } from '#/express/api'
import { homeApi } from '#/home/api'
import { notificationsApi } from '#/notifications/api'
import { helpApi, orderDetailsApi, ordersApi } from '#/orders/api'
import { orderPaymentApi, paymentsApi } from '#/payments/api'
import { placesApi } from '#/places/api'
import { tripsApi } from '#/trips/api'
import { packagesApi } from '#/trips/packages/api'
import { accountHandlers } from './account/handlers'
import { sessionHandlers } from './account/session'
import { forward, forwardSockets, isDevelopment, startPage } from './appFiles'
import { authHandlers } from './auth/handlers'
import { bookingHandlers } from './booking/handlers'
import { placingHandlers } from './booking/placing'
import { Books, type StoredFile } from './books'
import { companyHandlers } from './company/handlers'
import { type ContractStep, moveContract, startContractDrivers } from './contracts/contracts'
import { contractsHandlers } from './contracts/handlers'
import { documentsHandlers } from './documents/handlers'
import { expressHandlers } from './express/handlers'
import { appAddress, isWelcome } from './gate'
import { type Context, type Handlers, numberFields, type Pages, Refused, WithBeside } from './handlers'
import { homeHandlers } from './home/handlers'
import { startLive } from './live'
import { mapServices } from './map/mapServices'
import { translatePoint } from './map/translatePoints'
import { notificationsHandlers } from './notifications/handlers'
import { seedNotices } from './notifications/seeds'
import { orderDetailsHandlers } from './orders/details'
import { type DriverStep, drive } from './orders/drivers'
import { ordersHandlers } from './orders/handlers'
import { helpHandlers } from './orders/help'
import { seedOrders } from './orders/history'
import { startDrivers } from './orders/simulation'
import { orderPaymentHandlers } from './payments/deliveredOrders'
import { paymentsHandlers } from './payments/handlers'
import { seedPayments } from './payments/pastPayments'
import { cardPages } from './payments/paying'
import { startPhoneLine } from './phone/line'
import { placesHandlers } from './places/handlers'
import { serveFonts } from './site/fonts'
import { legalPages } from './site/legal'
import { storePages } from './site/storePage'
import { translate, translatedFields } from './texts'
import { packagesHandlers } from './trips/handlers'
import { tripsHandlers } from './trips/trips'

/** The calls of each room with their handlers. A missing or misnamed handler is a type error. */
const rooms = [
  room(sessionApi, sessionHandlers),
  room(accountApi, accountHandlers),
  room(authApi, authHandlers),
  room(bookingApi, bookingHandlers),
  room(placesApi, placesHandlers),
  room(placementApi, placingHandlers),
  room(homeApi, homeHandlers),
  room(ordersApi, ordersHandlers),
  room(orderDetailsApi, orderDetailsHandlers),
  room(helpApi, helpHandlers),
  room(paymentsApi, paymentsHandlers),
  room(orderPaymentApi, orderPaymentHandlers),
  room(documentsApi, documentsHandlers),
  room(notificationsApi, notificationsHandlers),
  room(expressApi, expressHandlers),
  room(contractsApi, contractsHandlers),
  room(packagesApi, packagesHandlers),
  room(tripsApi, tripsHandlers),
  room(companyApi, companyHandlers),
]

/** Pages that open inside the app, and the map's web services. */
const pages: Pages[] = [mapServices, legalPages, cardPages, storePages]

function room<Api extends Record<string, Call<never>>>(api: Api, handlers: Handlers<Api>) {
  return Object.entries(api).map(([name, call]) => ({ call, handle: handlers[name as keyof Api] as unknown as Handle }))
}
type Handle = (input: unknown, books: Books, context: Context) => unknown

/**
 * How a test can let a request fail: another answer, status 500 without `success` and `error` ('crashed'), a gateway's
 * error page ('broken'), a connection that closes before the request is handled ('dropped') or after it ('unheard'), an
 * answer that waits for a promise.
 */
type Fault =
  { success?: unknown; error?: unknown } | 'crashed' | 'broken' | 'dropped' | 'unheard' | { late: Promise<unknown> }

export type Received = { method: string; path: string; input: Record<string, unknown>; at: Date }

export type Options = {
  port?: number
  /** The clock of this instance. Tests pass their own. */
  now?: () => Date
  /** Whether drivers accept, start and deliver orders by themselves. */
  drivers?: boolean
  /** The app's browser build: its folder, or the address of a development server. */
  app?: string
}

const media = fileURLToPath(new URL('./media', import.meta.url))
const phonePage = fileURLToPath(new URL('./phone', import.meta.url))
/** Path of the object storage, which holds the signatures of deliveries. */
const storage = `/${config.BUCKET}/`

export async function startServices({ port = 0, now, drivers = false, app = '' }: Options = {}) {
  const server = Fastify({ forceCloseConnections: true, routerOptions: { ignoreTrailingSlash: true } })
  const books = new Books(now ?? (() => new Date()), now ? repeatable() : Math.random)
  seedOrders(books)
  seedPayments(books)
  seedNotices(books)
  const live = startLive(server.server, books, { patient: now !== undefined })
  const phones = startPhoneLine(server, books)
  const context: Context = {
    language: 'en',
    emit: live.emit,
    sendText: (to, text, link) =>
      phones.sendText(to, translate(text, books.languageOf({ userID: books.userOf(to)?.userID })), link),
    sendPush: phones.sendPush,
  }

  const stopContractDrivers = drivers ? startContractDrivers(books, context) : undefined
  const stopDrivers = drivers ? startDrivers(books, context, (userID) => live.listeners(userID) > 0) : undefined

  const requests: Received[] = []
  const faults = new Map<string, { how: Fault; times: number }>()
  /** The paths at which a fault can be set. */
  const paths = new Set<string>()

  server.addHook('onRequest', async (request, reply) => {
    if (isWelcome(request.raw)) return
    return reply.code(403).send('These services answer the app only, at localhost or 127.0.0.1.')
  })
  await server.register(files, { serve: false })
  await server.register(multipart, { limits: { fileSize: 100 * 1024 * 1024 } })

  /** Registers a path. Its requests are recorded, fail if a test has set a fault, and are answered by `handle`. */
  function answer(
    method: string | string[],
    path: string,
    handle: (input: Record<string, unknown>, context: Context) => unknown,
  ) {
    paths.add(path)
    server.route({
      method: method as 'GET',
      url: path,
      handler: async (request, reply) => {
        const input = await inputOf(request, books)
        requests.push({ method: request.method, path, input, at: books.now() })
        const how = faultAt(path)
        if (how === 'dropped') return breakLine(reply)
        if (how === 'broken') return reply.code(200).type('text/html').send('<h1>502 Bad Gateway</h1>')
        if (how === 'crashed') return reply.code(500).send({ message: 'Internal server error' })
        if (typeof how === 'object') {
          if (!('late' in how)) return how
          await how.late
        }
        const language = books.languageOf(input, request.headers)
        const sendText: Context['sendText'] = (to, text, link) =>
          phones.sendText(to, translate(text, language), link, request.headers['x-phone'] as string | undefined)
        const result = await answerOf(() => handle(input, { ...context, language, sendText }))
        return how === 'unheard' ? breakLine(reply) : send(reply, result, request, language)
      },
    })
  }

  function faultAt(path: string) {
    const fault = faults.get(path)
    if (!fault) return undefined
    fault.times -= 1
    if (fault.times <= 0) faults.delete(path)
    return fault.how
  }

  for (const { call, handle } of rooms.flat()) {
    answer(call.method, call.path, async (input, context) => {
      const result = await handle(input, books, context)
      if (call.payload) return result ?? 'OK'
      if (result instanceof WithBeside) return { success: result.payload, ...result.beside }
      return { success: result ?? true }
    })
  }
  for (const [path, page] of pages.flatMap((group) => Object.entries(group))) {
    answer(['GET', 'POST'], path, (input, context) => page(input as Record<string, string>, books, context))
  }

  serveFonts(server)
  server.get('/files/*', (request, reply) => {
    const file = books.files.get(request.url.split('?')[0] ?? '')
    if (!file) return reply.callNotFound()
    reply.header('x-content-type-options', 'nosniff')
    if (isForViewing(file)) return reply.type(file.type).send(file.data)
    return reply.type('application/octet-stream').header('content-disposition', 'attachment').send(file.data)
  })

  server.setNotFoundHandler(async (request, reply) => {
    const path = request.url.split('?')[0] ?? ''
    if (path === '/') return reply.sendFile('index.html', phonePage)
    if (path.startsWith('/media/')) return reply.sendFile(path.slice(6), media)
    if (path.startsWith(storage)) return reply.sendFile(path.slice(storage.length - 1), media)
    if (app && appAddress.test(path)) {
      const { inset } = request.query as { inset?: string }
      return reply.type('text/html; charset=utf-8').send(await startPage(app, inset))
    }
    if (isDevelopment(app)) return forward(app, request, reply)
    if (app) return reply.sendFile(path, app)
    return reply.code(404).send({ error: `Nothing answers at ${path}.` })
  })
  server.setErrorHandler((error, request, reply) => {
    console.error(`${request.method} ${request.url}:`, error)
    const language = books.languageOf({}, request.headers)
    return send(reply.code(500), { error: 'The service has failed.' }, request, language)
  })

  const endForwarding = isDevelopment(app) ? forwardSockets(app, server.server) : undefined
  await server.listen({ port, host: '127.0.0.1' })
  const address = server.server.address()
  const url = `http://localhost:${typeof address === 'object' ? address?.port : port}`
  // Invoices name the web site, which is this server. Its port is known only now.
  if (!process.env.EXPO_PUBLIC_WEB_SITE) config.WEB_SITE = url

  return {
    url,
    books,
    /** All requests, oldest first. */
    requests,
    /** The input of all requests of one call, oldest first. */
    received: <Input>(call: Call<Input>) =>
      requests.filter(({ path }) => path === call.path).map(({ input }) => input as Input),
    emit: live.emit,
    listeners: live.listeners,
    breakLines: live.breakLines,
    /** Lets a call, or the path of a page, fail: for a number of times, or until the returned function is called. */
    fail(where: string | { path: string }, how: Fault, times = Number.POSITIVE_INFINITY) {
      const path = typeof where === 'string' ? where : where.path
      if (!paths.has(path)) throw new Error(`No request to ${path} can fail.`)
      faults.set(path, { how, times })
      return () => void faults.delete(path)
    },
    /** Lets the drivers of an order take a step, after any earlier steps that they have not taken yet. */
    drive: (orderID: string, step: DriverStep) => drive(books, context, orderID, step),
    /** Adds a driver to a contract or removes one, cancels or closes the contract. */
    contract: (contractID: string, step: ContractStep) => moveContract(books, context, contractID, step),
    phones,
    textMessages: phones.textMessages,
    async close() {
      stopDrivers?.()
      stopContractDrivers?.()
      phones.close()
      endForwarding?.()
      live.close()
      await server.close()
    },
  }
}

export type Services = Awaited<ReturnType<typeof startServices>>

/** The parameters of a request's address and the fields of its body, in one record. */
async function inputOf(request: FastifyRequest, books: Books): Promise<Record<string, unknown>> {
  const fromText = (name: string, text: string) => {
    if ((numberFields as readonly string[]).includes(name)) return text === 'null' || text === '' ? null : Number(text)
    return text
  }
  const input: Record<string, unknown> = { ...(request.params as object) }
  for (const [name, text] of Object.entries(request.query as Record<string, string>)) input[name] = fromText(name, text)
  if (!request.isMultipart()) return Object.assign(input, request.body)
  for await (const part of request.parts()) {
    const value =
      part.type === 'file'
        ? books.keep({ name: part.filename, type: part.mimetype, data: await part.toBuffer() })
        : fromText(part.fieldname, structured(part.value as string))
    const before = input[part.fieldname]
    input[part.fieldname] = before === undefined ? value : [before, value].flat()
  }
  return input
}

/** Parses lists and records, which forms carry as JSON text. */
function structured(text: string) {
  if (!/^[[{]/.test(text)) return text
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** File types that may open in the browser. Others, also SVG, can hold scripts, which could read the app's storage. */
const isForViewing = ({ type }: StoredFile) => /^(image\/(gif|heic|jpeg|png|webp)|application\/pdf)$/.test(type)

async function answerOf(handle: () => unknown) {
  try {
    return await handle()
  } catch (refusal) {
    if (refusal instanceof Refused) return { error: refusal.error, ...refusal.beside }
    throw refusal
  }
}

/** Closes the connection after the headers of the answer. Without them, browsers repeat the request by themselves. */
function breakLine(reply: FastifyReply) {
  reply.hijack()
  reply.raw.writeHead(200, { 'content-length': 1 }).flushHeaders()
  reply.raw.socket?.end()
}

/**
 * Sends an answer. Addresses of files and pages get the host that the request was sent to, and English texts for the
 * customer are translated.
 */
function send(reply: FastifyReply, result: unknown, request: FastifyRequest, language: Language) {
  if (typeof result === 'string')
    return reply.type(result.startsWith('<svg') ? 'image/svg+xml' : 'text/html; charset=utf-8').send(result)
  const origin = `${request.protocol}://${request.host}`
  const text = JSON.stringify(result, (name, value) => {
    if (typeof value !== 'string') return translatePoint(value, language)
    if (/^\/(media|files|pages)\//.test(value)) return origin + value
    return translatedFields.includes(name) ? translate(value, language) : value
  })
  return reply.type('application/json; charset=utf-8').send(text)
}

/** Returns random numbers from 0 to 1 that are the same in every run. */
function repeatable() {
  let state = 20261222
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
}
