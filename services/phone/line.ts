import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import type { FastifyInstance } from 'fastify'
import type { Books } from '../books'
import { seededAccounts } from '../seeds'

type Message =
  | { kind: 'text'; to: string; text: string; link?: string; isAsked: boolean }
  | { kind: 'push'; title: string; body: string; data: Record<string, string> }

/**
 * Plays the network of the phones in the browser: sends them text messages and pushes, and answers in place of the app
 * store and the update service. A text message that no phone has requested goes to all of them, and each shows only
 * those for the mobile number of its own customer.
 */
export function startPhoneLine(server: FastifyInstance, books: Books) {
  const open = new Map<ServerResponse, string>()
  /** The push token of each phone. */
  const tokens = new Map<string, string>()
  const textMessages: { to: string; text: string; link?: string; at: Date }[] = []
  /** The app update and the store version that phones are told of. Tests change them. */
  const shop = { update: { available: false } as Record<string, unknown>, version: undefined as string | undefined }

  const tell = (message: Message, isFor: (phone: string) => boolean) => {
    for (const [line, phone] of open) if (isFor(phone)) line.write(`data: ${JSON.stringify(message)}\n\n`)
  }

  server.get<{ Querystring: { phone: string } }>('/phone/line', (request, reply) => {
    reply.hijack()
    const line = reply.raw
    line.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' })
    line.write(': open\n\n')
    open.set(line, request.query.phone)
    line.on('close', () => open.delete(line))
  })
  server.post<{ Querystring: { phone: string } }>('/phone/token', ({ query }) => {
    const token = tokens.get(query.phone) ?? randomUUID()
    tokens.set(query.phone, token)
    return { token }
  })
  server.delete<{ Querystring: { phone: string } }>('/phone/token', ({ query }) => {
    tokens.delete(query.phone)
    return {}
  })
  server.get('/phone/accounts', () => seededAccounts)
  server.get('/phone/update', () => shop.update)
  /** The phone has installed the update. */
  server.post('/phone/update', () => {
    shop.update = { available: false }
    return {}
  })
  server.get<{ Querystring: { version?: string } }>('/phone/store', ({ query }) => ({
    version: shop.version ?? query.version,
  }))

  return {
    shop,
    textMessages,
    /**
     * Sends a text message: to the phone `asking`, whatever number the message is for, or without it to all phones.
     * `link` is a path, to which the phone adds the host of its own page.
     */
    sendText(to: string, text: string, link?: string, asking?: string) {
      textMessages.push({ to, text, link, at: books.now() })
      tell({ kind: 'text', to, text, link, isAsked: !!asking }, (phone) => !asking || phone === asking)
    },
    sendPush(
      userID: string,
      { title, body, data = {} }: { title: string; body: string; data?: Record<string, string> },
    ) {
      const token = books.pushTokens.get(userID)
      if (token) tell({ kind: 'push', title, body, data }, (phone) => tokens.get(phone) === token)
    },
    close() {
      for (const line of open.keys()) line.end()
    },
  }
}
