import { readFile } from 'node:fs/promises'
import http from 'node:http'
import net from 'node:net'
import type { Duplex } from 'node:stream'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { isWelcome } from './gate'

/** Whether `app` is the address of a development server, and not the folder of a browser build. */
export const isDevelopment = (app: string) => app.startsWith('http')

/**
 * The app's start page. `inset` holds the heights of the bars above and below the screen of the drawn phone, as
 * "40,32": the app leaves them free, like the safe areas of a real phone.
 */
export async function startPage(app: string, inset = ''): Promise<string> {
  const page = isDevelopment(app) ? await (await fetch(app)).text() : await readFile(`${app}/index.html`, 'utf8')
  const [, top, bottom] = /^(\d+),(\d+)$/.exec(inset) ?? []
  if (!top) return page
  const rule = `body > [style*="safe-area-inset"] { padding: ${top}px 0 ${bottom}px !important }`
  return page.replace('</head>', `<style>${rule}</style></head>`)
}

/** Forwards a request to the development server, which bundles the app from its current sources. */
export function forward(origin: string, request: FastifyRequest, reply: FastifyReply) {
  const headers = { ...request.headers, host: new URL(origin).host }
  const asked = http.request(origin, { path: request.url, method: request.method, headers }, (answer) => {
    reply
      .code(answer.statusCode ?? 502)
      .headers(answer.headers as Record<string, string>)
      .send(answer)
  })
  asked.on('error', () => reply.code(502).type('text/plain').send(`No development server answers at ${origin}.`))
  asked.end()
  return reply
}

/** Forwards the web sockets of the development server, which carry live reload. The returned function closes them. */
export function forwardSockets(origin: string, server: http.Server) {
  const { hostname, port, host } = new URL(origin)
  const sockets = new Set<Duplex>()
  server.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/socket.io')) return
    if (!isWelcome(request)) return void socket.destroy()
    sockets.add(socket)
    socket.on('close', () => sockets.delete(socket))
    const beyond = net.connect(Number(port), hostname, () => {
      const headers = { ...request.headers, host, origin }
      const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}`)
      beyond.write([`GET ${request.url} HTTP/1.1`, ...lines, '', ''].join('\r\n'))
      beyond.write(head)
      socket.pipe(beyond).pipe(socket)
    })
    beyond.on('error', () => socket.destroy())
    socket.on('error', () => beyond.destroy())
  })
  return () => {
    for (const socket of sockets) socket.destroy()
  }
}
