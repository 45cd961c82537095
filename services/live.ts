import type { Server as HttpServer } from 'node:http'
import { Server } from 'socket.io'
import type { Books } from './books'
import { isWelcome } from './gate'

/** Sends live events to the app. A phone names its user when it connects, and sends no events itself. */
export function startLive(http: HttpServer, books: Books, { patient }: { patient: boolean }) {
  const io = new Server(http, {
    allowRequest: (request, decide) => decide(null, isWelcome(request)),
    // Tests move the clock on by hours, which would end the connection with the usual timeout.
    pingTimeout: patient ? 24 * 60 * 60 * 1000 : 20_000,
    // Leaves the web sockets of the development server open, which use the same port.
    destroyUpgrade: false,
  })
  io.on('connection', (socket) => {
    const { userID } = socket.handshake.query
    if (typeof userID !== 'string') return
    socket.join(userID)
    // Live events are written in the customer's language. If no call has told it yet, the phone's cookie does.
    if (!books.languages.has(userID)) books.languages.set(userID, books.languageOf({}, socket.handshake.headers))
  })
  return {
    emit: (userID: string, event: string, payload: object) => {
      io.to(userID).emit(event, payload)
    },
    /** How many phones of a user are connected. */
    listeners: (userID: string) => io.of('/').adapter.rooms.get(userID)?.size ?? 0,
    /** Closes the connections of a user's phones. They connect again by themselves, but miss events in between. */
    breakLines: (userID: string) => {
      for (const id of io.of('/').adapter.rooms.get(userID) ?? []) io.of('/').sockets.get(id)?.conn.close()
    },
    /** Closes the connections, but not the HTTP server, which is closed separately. */
    close: () => io.engine.close(),
  }
}
