import { newestFirst } from '#/core/days'
import { requestsInOrder } from '#/core/load'
import { type NotificationRecord, same } from '#/core/records'
import { dispatch, getState, notificationsAction } from '#/core/store'
import { notificationsApi } from '#/notifications/api'

const requests = requestsInOrder()

/** Loads the customer's notifications into the store, newest first. */
export const readNotices = (userID: string) =>
  requests.load(
    () => notificationsApi.notifications({ userID }),
    (notices) => dispatch(notificationsAction(newestFirst(notices, ({ dateOfNotification }) => dateOfNotification))),
  )

/** Changes the list in the store. A list that was never loaded stays that way. */
export function changeNotices(to: (notices: NotificationRecord[]) => NotificationRecord[]) {
  requests.dropAnswers()
  const { notifications } = getState().notifications
  if (notifications) dispatch(notificationsAction(to(notifications)))
}

/** Removes a notification that the customer has dealt with from the list. */
export function dropNotice(notificationID: string | undefined) {
  if (notificationID)
    changeNotices((notices) => notices.filter((notice) => !same(notice.notificationID, notificationID)))
}

/**
 * Gives each notification a key for the list. A notification to all customers can come twice with the same id, so the
 * key adds a count. Counting starts at the oldest, so that new notifications on top change no keys.
 */
export function withKeys(notices: NotificationRecord[]) {
  const counts = new Map<string, number>()
  return [...notices]
    .reverse()
    .map((notice) => {
      const count = (counts.get(notice.notificationID) ?? 0) + 1
      counts.set(notice.notificationID, count)
      return { notice, key: `${notice.notificationID} ${count}` }
    })
    .reverse()
}
