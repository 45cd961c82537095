import type { IncomingHttpHeaders } from 'node:http'
import type { UserRecord } from '#/core/records'
import type { Language } from '#/core/translations'
import { seedUsers } from './seeds'

/** A file that a phone has uploaded or the services have made. The server adds the host to `url` when it answers. */
export type StoredFile = { name: string; type: string; data: Buffer; url: string }

/**
 * The state of one instance of the services, all of it in memory. This class holds what all rooms share; a room
 * declares its own tables in its own files:
 *
 *   const favourites = table(() => new Map<string, Favourite[]>())
 *   favourites(books).get(userID)
 */
export class Books {
  readonly users: UserRecord[]
  readonly files = new Map<string, StoredFile>()
  /** The one-time code that a mobile number got last. */
  readonly codes = new Map<string, string>()
  readonly pushTokens = new Map<string, string>()
  /** The language of each user's app, for live events and pushes. */
  readonly languages = new Map<string, Language>()
  private counter = 10480

  /** `chance` returns random numbers from 0 to 1; in tests they are the same in every run. */
  constructor(
    readonly now: () => Date,
    readonly chance: () => number,
  ) {
    this.users = seedUsers()
  }

  /** A new id, such as "USR10481". All kinds of records share one counter. */
  nextID(prefix: string) {
    this.counter += 1
    return `${prefix}${this.counter}`
  }

  token = () =>
    Array.from({ length: 4 }, () =>
      Math.floor(this.chance() * 2 ** 32)
        .toString(16)
        .padStart(8, '0'),
    ).join('')

  /** Stores a file under a new address. */
  keep(file: Omit<StoredFile, 'url'>) {
    const stored = { ...file, url: `/files/${this.nextID('')}/${encodeURIComponent(file.name)}` as const }
    this.files.set(stored.url, stored)
    return stored
  }

  user = (userID: string | null | undefined) => this.users.find((user) => user.userID === userID)

  /** Finds a user by mobile number, with or without the country code. */
  userOf = (mobileNumber: string) => this.users.find((user) => user.mobileNumber.slice(-9) === mobileNumber.slice(-9))

  /** The language from the headers of the phone in the browser, else from the request, else the user's last known one. */
  languageOf(
    { userID, defaultLang }: { userID?: unknown; defaultLang?: unknown },
    headers: IncomingHttpHeaders = {},
  ): Language {
    const ofPhone = headers['x-language'] ?? /\blanguage=(ara|en|urd)\b/.exec(headers.cookie ?? '')?.[1]
    return ((ofPhone ?? defaultLang) as Language | undefined) ?? this.languages.get(String(userID)) ?? 'en'
  }
}

/** Declares a table of one room. `create` makes its first content, separately for each instance of the services. */
export function table<State>(create: (books: Books) => State) {
  const states = new WeakMap<Books, { state: State }>()
  return (books: Books): State => {
    const known = states.get(books) ?? { state: create(books) }
    states.set(books, known)
    return known.state
  }
}
