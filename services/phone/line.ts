import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import type { FastifyInstance } from 'fastify'
import type { Books } from '../books'
import { seededAccounts } from '../seeds'

type Message =
  | { kind: 'text'; to: string; text: string; link?: string; isAsked: boolean }
  | { kind: 'push'; title: string; body: string; data: Record<string, string> }

/**
 * The line to the phones that the browser plays: it carries text messages and pushes, and answers what a phone asks
 * its maker and its store. A text message that no phone has asked for reaches every open one: the phone knows its customer's number.
 */
export function startPhoneLine(server: FastifyInstance, books: Books) {
  const open = new Map<ServerResponse, string>()
  /** Where pushes reach each phone; a new token ends the former. */
  const tokens = new Map<string, string>()
  const textMessages: { to: string; text: string; link?: string; at: Date }[] = []
  /** What a phone finds when it looks for an update; a test changes it. */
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
    const token = randomUUID()
    tokens.set(query.phone, token)
    return { token }
  })
  server.get('/phone/accounts', () => seededAccounts)
  server.get('/phone/update', () => shop.update)
  /** The phone has installed it. */
  server.post('/phone/update', () => {
    shop.update = { available: false }
    return true
  })
  server.get<{ Querystring: { version?: string } }>('/phone/store', ({ query }) => ({
    version: shop.version ?? query.version,
  }))

  return {
    shop,
    textMessages,
    /**
     * The phone that asked for it gets a message, whatever number was typed there.
     * A link has no host: it leads back to where the phone's page came from.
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
