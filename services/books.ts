import type { UserRecord } from '#/core/records'
import type { Language } from '#/core/translations'
import { seedUsers } from './seeds'

/** What a phone has uploaded, or the services have made. Its address has no host: whoever reads it gets the one he asked at. */
export type StoredFile = { name: string; type: string; data: Buffer; url: string }

/**
 * The state of one instance of the services, all of it in memory. What every room reads stands here; a room keeps
 * its own tables in its own file:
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
  /** What each user told last, for what reaches him unasked. */
  readonly languages = new Map<string, Language>()
  private counter = 10480

  /** `chance` gives numbers from 0 to 1: the same ones each time in a test. */
  constructor(
    readonly now: () => Date,
    readonly chance: () => number,
  ) {
    this.users = seedUsers()
  }

  /** The next number of anything that has one: "ORD10481". */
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

  /** Gives a file an address. */
  keep(file: Omit<StoredFile, 'url'>): StoredFile {
    const stored = { ...file, url: `/files/${this.nextID('')}/${encodeURIComponent(file.name)}` }
    this.files.set(stored.url, stored)
    return stored
  }

  user = (userID: string | null | undefined) => this.users.find((user) => user.userID === userID)

  /** A number is the same with and without its country code. */
  userOf = (mobileNumber: string) => this.users.find((user) => user.mobileNumber.slice(-9) === mobileNumber.slice(-9))
}

/** A table that belongs to one room; it begins as `create` makes it, for each instance anew. */
export function table<State>(create: (books: Books) => State) {
  const states = new WeakMap<Books, { state: State }>()
  return (books: Books): State => {
    const known = states.get(books) ?? { state: create(books) }
    states.set(books, known)
    return known.state
  }
}
