import type { notificationsApi } from '#/notifications/api'
import type { Books } from '../books'
import type { Handlers } from '../handlers'
import { notices } from './notices'

/** Takes notices out of the book, which others hold as well. */
function strike(books: Books, isGone: (notice: { notificationID: string; userID?: string; type: string }) => boolean) {
  const kept = notices(books).filter((notice) => !isGone(notice))
  notices(books).splice(0, Number.POSITIVE_INFINITY, ...kept)
}

export const notificationsHandlers: Handlers<typeof notificationsApi> = {
  notifications: ({ userID }, books) =>
    notices(books).filter((notice) => notice.userID === userID || notice.userID === undefined),
  clearall(asked, books) {
    strike(books, ({ userID, type }) => userID === asked.userID && type !== 'ALL-USERS')
    return true
  },
  clear(asked, books) {
    strike(books, ({ userID, notificationID }) => userID === asked.userID && notificationID === asked.notificationID)
    return true
  },
}
