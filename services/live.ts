import type { Server as HttpServer } from 'node:http'
import { Server } from 'socket.io'
import type { Books } from './books'
import { isWelcome } from './gate'
import { languageOf } from './texts'

/** The live connection: a customer's phones name their user when they connect, and only listen. */
export function startLive(http: HttpServer, books: Books, { patient }: { patient: boolean }) {
  const io = new Server(http, {
    allowRequest: (request, decide) => decide(null, isWelcome(request)),
    // A test's clock leaps by hours; the connection must live through that.
    pingTimeout: patient ? 24 * 60 * 60 * 1000 : 20_000,
    // The development server has web sockets of its own at this address.
    destroyUpgrade: false,
  })
  io.on('connection', (socket) => {
    const { userID } = socket.handshake.query
    if (typeof userID !== 'string') return
    socket.join(userID)
    // What reaches this phone unasked is written in its language. Who has signed in here has said which one that is.
    if (!books.languages.has(userID)) books.languages.set(userID, languageOf(books, {}, socket.handshake.headers))
  })
  return {
    emit: (userID: string, event: string, payload: object) => {
      io.to(userID).emit(event, payload)
    },
    /** How many phones of a user listen. */
    listeners: (userID: string) => io.of('/').adapter.rooms.get(userID)?.size ?? 0,
    /** Breaks the lines of a user's phones. They connect again by themselves; what is told right now reaches none. */
    breakLines: (userID: string) => {
      for (const id of io.of('/').adapter.rooms.get(userID) ?? []) io.of('/').sockets.get(id)?.conn.close()
    },
    /** Ends its connections; the HTTP server below ends by itself. */
    close: () => io.engine.close(),
  }
}
