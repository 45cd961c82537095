import type { Call } from '#/core/client'
import type { LocalizedName } from '#/core/records'
import type { Language } from '#/core/translations'
import type { FileToSend } from '#/platform/types'
import type { Books, StoredFile } from './books'
import type { ServiceText } from './texts'

/**
 * The services' side of the contract. A room implements every call that its `api.ts` declares, under the same name:
 *
 *   export const booking: Handlers<typeof bookingApi> = {
 *     getTimeSlots: ({ truckType }, books) => slotsOf(truckType, books.now()),
 *   }
 *
 * What a handler returns is the reply's `success`; `throw new Refused('text')` answers `error`.
 */
export type Handlers<Api> = {
  [Name in keyof Api]: Api[Name] extends Call<infer Input, infer Payload, infer Beside>
    ? (
        input: Received<Input>,
        books: Books,
        context: Context,
      ) => Answer<Payload, Beside> | Promise<Answer<Payload, Beside>>
    : never
}

type Answer<Payload, Beside> = WithServiceTexts<Payload> | WithBeside<WithServiceTexts<Payload>, Partial<Beside>>

/** Where a call declares `string`, the services answer a text with translations, or the address of a file. */
type WithServiceTexts<Value> = string extends Value ? Exclude<Value, string> | ServiceText | `/${string}` : Value

/** Top-level fields that hold numbers. Addresses and forms carry only text, so the server converts these fields. */
export const numberFields = [
  'page',
  'lat',
  'long',
  'price',
  'amount',
  'walletAmount',
  'insuranceAmount',
  'distance',
  'trucksCount',
  'labourPrice',
] as const

/** A call's input as it arrives: files are stored, and a number in a field not listed above may still be text. */
export type Received<Input> = Input extends undefined
  ? Record<string, never>
  : { [Name in keyof Input]: ReceivedField<Name, Input[Name]> }

type ReceivedField<Name, Value> = Value extends FileToSend
  ? StoredFile
  : Value extends FileToSend[]
    ? StoredFile[]
    : Value extends number
      ? Name extends (typeof numberFields)[number]
        ? Value
        : Value | string
      : Value

/** What a handler can do besides answering. Change the books before you emit an event: the app reads them at once. */
export type Context = {
  /** The language of the customer's app. */
  language: Language
  /** Sends a live event to all connections of a user. */
  emit(userID: string, event: string, payload: object): void
  /** Sends a text message. `link` is a path that opens the app. */
  sendText(to: string, text: ServiceText, link?: string): void
  /** Sends a push message to the phone on which the user is signed in. */
  sendPush(userID: string, message: { title: string; body: string; data?: Record<string, string> }): void
}

/** Thrown by handlers to answer `error`, with the fields of `beside` next to it. */
export class Refused extends Error {
  constructor(
    readonly error: ServiceText | '',
    readonly beside: object = {},
  ) {
    super(error)
  }
}

export class WithBeside<Payload, Beside> {
  constructor(
    readonly payload: Payload,
    readonly beside: Beside,
  ) {}
}

type BesideFields = { message?: ServiceText | LocalizedName; [name: string]: unknown }

/** A payload with further fields next to `success`: `beside('Order placed', { orderID })`. */
export const beside = <Payload, Beside extends BesideFields>(payload: Payload, fields: Beside) =>
  new WithBeside(payload, fields)

/**
 * Web pages that the app opens in a web view or a frame, and other addresses that are no calls of the app. A returned
 * text is sent as a page, anything else as JSON.
 */
export type Pages = Record<string, (input: Record<string, string>, books: Books, context: Context) => unknown>
