import { type NotificationRecord, same } from '#/core/records'
import { dispatch, getState, notificationsAction } from '#/core/store'

/** What a customer has dealt with leaves the list of notices, if one is held. */
export function dropNotice(notificationID: string | undefined) {
  const { notifications } = getState().notifications
  if (!notifications || !notificationID) return
  dispatch(notificationsAction(notifications.filter((notice) => !same(notice.notificationID, notificationID))))
}

/** A notice to everyone may come twice under one id. Counted from the oldest, its key stays while others come above. */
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
