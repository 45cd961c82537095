import type { NotificationRecord } from '#/core/records'
import { type Books, table } from '../books'
import type { Context } from '../handlers'
import { translatePoints } from '../map/translatePoints'
import { type ServiceText, translate } from '../texts'

/** The notifications of every customer, newest first. */
export const notices = table((): NotificationRecord[] => [])

type News = Partial<Pick<NotificationRecord, 'orderID' | 'pickupLocation' | 'targetLocation'>> & {
  userID: string
  type: string
  message: ServiceText
}

/** Stores a notification, and sends it to the customer as a live event and as a push. */
export function notify(books: Books, { emit, sendPush }: Context, event: string, news: News, more: object = {}) {
  const notice = { notificationID: books.nextID('NTF'), dateOfNotification: books.now().toISOString(), ...news }
  notices(books).unshift(notice as NotificationRecord)
  const language = books.languageOf(news)
  const message = translate(news.message, language)
  emit(news.userID, event, { ...translatePoints(notice, language), message, ...more })
  sendPush(news.userID, { title: 'Tovrak', body: message })
}

export function removeNotices(books: Books, isGone: (notice: NotificationRecord) => boolean) {
  const kept = notices(books).filter((notice) => !isGone(notice))
  notices(books).splice(0, Number.POSITIVE_INFINITY, ...kept)
}

/**
 * Removes the warnings that an order lacks drivers, for all users who got one, once one of them has changed the order.
 * Returns the id of this user's own warning.
 */
export function removeDriverWarnings(books: Books, { userID, orderID }: { userID: string; orderID: string }) {
  const isWarning = (notice: NotificationRecord) =>
    notice.orderID === orderID && notice.type === 'USER-NOTIFICATION-BEFORE-PICKUP-TIME'
  const own = notices(books).find((notice) => isWarning(notice) && notice.userID === userID)
  removeNotices(books, isWarning)
  return own?.notificationID
}
