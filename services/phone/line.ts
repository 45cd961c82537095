import type { ServerResponse } from 'node:http'
import type { FastifyInstance } from 'fastify'
import type { Books } from '../books'
import { seededAccounts } from '../seeds'

type Message =
  | { kind: 'text'; to: string; text: string; link?: string }
  | { kind: 'push'; title: string; body: string; data: Record<string, string> }

/**
 * The line to the phones that the browser plays: it carries text messages and pushes, and answers what a phone asks
 * its maker and its store. Text messages reach every open phone, a push the phone that it is meant for.
 */
export function startPhoneLine(server: FastifyInstance, books: Books) {
  const open = new Map<ServerResponse, string | undefined>()
  const textMessages: { to: string; text: string; link?: string; at: Date }[] = []
  /** What a phone finds when it looks for an update; a test changes it. */
  const shop = { update: { available: false } as Record<string, unknown>, version: undefined as string | undefined }

  const tell = (message: Message, isFor: (token: string | undefined) => boolean) => {
    for (const [phone, token] of open) if (isFor(token)) phone.write(`data: ${JSON.stringify(message)}\n\n`)
  }

  server.get<{ Querystring: { token?: string } }>('/phone/line', (request, reply) => {
    reply.hijack()
    const phone = reply.raw
    phone.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' })
    phone.write(': open\n\n')
    open.set(phone, request.query.token)
    phone.on('close', () => open.delete(phone))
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
    /** A link has no host: it leads back to where the phone's page came from. */
    sendText(to: string, text: string, link?: string) {
      textMessages.push({ to, text, link, at: books.now() })
      tell({ kind: 'text', to, text, link }, () => true)
    },
    sendPush(
      userID: string,
      { title, body, data = {} }: { title: string; body: string; data?: Record<string, string> },
    ) {
      const token = books.pushTokens.get(userID)
      if (token) tell({ kind: 'push', title, body, data }, (named) => named === token)
    },
    close() {
      for (const phone of open.keys()) phone.end()
    },
  }
}
