import { type NotificationRecord, same } from '#/core/records'
import { dispatch, getState, notificationsAction } from '#/core/store'

/** Removes a notification that the customer has dealt with from the list. */
export function dropNotice(notificationID: string | undefined) {
  const { notifications } = getState().notifications
  if (!notifications || !notificationID) return
  dispatch(notificationsAction(notifications.filter((notice) => !same(notice.notificationID, notificationID))))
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
