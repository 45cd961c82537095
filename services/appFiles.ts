import { readdirSync, readFileSync } from 'node:fs'
import http from 'node:http'
import net from 'node:net'
import { extname, join, relative, sep } from 'node:path'
import type { Duplex } from 'node:stream'
import { gzipSync } from 'node:zlib'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { isWelcome } from './gate'

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webm': 'video/webm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}

const compressible = ['.css', '.html', '.js', '.json', '.svg', '.ttf']

type File = { type: string; data: Buffer; gzipped?: Buffer; isLasting: boolean }

const folders = new Map<string, Map<string, File>>()

/** All files of a folder by their path, read once for all instances of this process. */
function filesOf(folder: string) {
  const known = folders.get(folder)
  if (known) return known
  const files = new Map<string, File>()
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue
    const path = join(entry.parentPath, entry.name)
    const kind = extname(path)
    const data = readFileSync(path)
    files.set(`/${relative(folder, path).split(sep).join('/')}`, {
      type: types[kind] ?? 'application/octet-stream',
      data,
      gzipped: compressible.includes(kind) && data.length > 1400 ? gzipSync(data, { level: 5 }) : undefined,
      // The bundler puts a hash of the contents into such names, so browsers can keep these files.
      isLasting: /[.-][0-9a-f]{32}\./.test(entry.name),
    })
  }
  folders.set(folder, files)
  return files
}

/** Sends the file at a path of a folder. Returns false if there is none. */
export function sendFile(folder: string, path: string, request: FastifyRequest, reply: FastifyReply): boolean {
  const file = filesOf(folder).get(decodeURIComponent(path))
  if (!file) return false
  reply.type(file.type).header('cache-control', file.isLasting ? 'public, max-age=31536000, immutable' : 'no-cache')
  const part = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '')
  if (part) {
    const [start, end] = [Number(part[1]), Math.min(Number(part[2] || Infinity), file.data.length - 1)]
    reply.code(206).header('content-range', `bytes ${start}-${end}/${file.data.length}`)
    reply.send(file.data.subarray(start, end + 1))
  } else if (file.gzipped && request.headers['accept-encoding']?.includes('gzip')) {
    reply.header('content-encoding', 'gzip').header('vary', 'accept-encoding').send(file.gzipped)
  } else {
    reply.header('accept-ranges', 'bytes').send(file.data)
  }
  return true
}

/** Whether `app` is the address of a development server, and not the folder of a browser build. */
export const isDevelopment = (app: string) => app.startsWith('http')

/**
 * The app's start page. `inset` holds the heights of the bars above and below the screen of the drawn phone, as
 * "40,32": the app leaves them free, like the safe areas of a real phone.
 */
export async function startPage(app: string, inset = ''): Promise<string | undefined> {
  const page = isDevelopment(app) ? await (await fetch(app)).text() : filesOf(app).get('/index.html')?.data.toString()
  const [, top, bottom] = /^(\d+),(\d+)$/.exec(inset) ?? []
  if (!top) return page
  const rule = `body > [style*="safe-area-inset"] { padding: ${top}px 0 ${bottom}px !important }`
  return page?.replace('</head>', `<style>${rule}</style></head>`)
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
