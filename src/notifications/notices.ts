import { dispatch, getState, notificationsAction } from '#/core/store'

/** What a customer has dealt with leaves the list of notices, if one is held. */
export function dropNotice(notificationID: string | undefined) {
  const { notifications } = getState().notifications
  if (!notifications || !notificationID) return
  dispatch(notificationsAction(notifications.filter((notice) => notice.notificationID !== notificationID)))
}
