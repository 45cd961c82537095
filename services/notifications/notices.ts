import type { NotificationRecord } from '#/core/records'
import { type Books, table } from '../books'
import type { Context } from '../handlers'
import { spokenWay } from '../map/spoken'
import { languageOf, translate } from '../texts'

/** The notifications of every customer, newest first. */
export const notices = table((): NotificationRecord[] => [])

type News = Partial<Pick<NotificationRecord, 'orderID' | 'pickupLocation' | 'targetLocation'>> & {
  userID: string
  type: string
  message: string
}

/** Writes a notification down, then tells the customer's phones: as a live event, and as a push for a sleeping app. */
export function notify(books: Books, { emit, sendPush }: Context, event: string, news: News, more: object = {}) {
  const notice = { notificationID: books.nextID('NTF'), dateOfNotification: books.now().toISOString(), ...news }
  notices(books).unshift(notice as NotificationRecord)
  const language = languageOf(books, news)
  const message = translate(news.message, language)
  emit(news.userID, event, { ...spokenWay(notice, language), message, ...more })
  sendPush(news.userID, { title: 'Tovrak', body: message })
}

/** Takes notices out of the book, which others hold as well. */
export function strike(books: Books, isGone: (notice: NotificationRecord) => boolean) {
  const kept = notices(books).filter((notice) => !isGone(notice))
  notices(books).splice(0, Number.POSITIVE_INFINITY, ...kept)
}

/**
 * Something was done about an order that lacked drivers: its notices go, for everyone who got one. Answers with the id
 * of the one that this customer holds.
 */
export function settleNotice(books: Books, { userID, orderID }: { userID: string; orderID: string }) {
  const isSettled = (notice: NotificationRecord) =>
    notice.orderID === orderID && notice.type === 'USER-NOTIFICATION-BEFORE-PICKUP-TIME'
  const own = notices(books).find((notice) => isSettled(notice) && notice.userID === userID)
  strike(books, isSettled)
  return own?.notificationID
}
