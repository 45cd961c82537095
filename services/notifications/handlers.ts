import type { notificationsApi } from '#/notifications/api'
import type { Handlers } from '../handlers'
import { notices, removeNotices } from './notices'

export const notificationsHandlers: Handlers<typeof notificationsApi> = {
  notifications: ({ userID }, books) =>
    notices(books).filter((notice) => notice.userID === userID || notice.userID === undefined),
  clearall(asked, books) {
    removeNotices(books, ({ userID, type }) => userID === asked.userID && type !== 'ALL-USERS')
    return true
  },
  clear(asked, books) {
    removeNotices(
      books,
      ({ userID, notificationID }) => userID === asked.userID && notificationID === asked.notificationID,
    )
    return true
  },
}
