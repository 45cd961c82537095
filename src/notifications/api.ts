import { get, post } from '#/core/client'
import type { NotificationRecord } from '#/core/records'

export const notificationsApi = {
  /** The list is not sorted. */
  notifications: get<{ userID: string }, NotificationRecord[]>('BASE_API_NOTI', '/api/v1/user/notifications'),
  /** Removes all notifications except those that were sent to everybody. */
  clearall: post<{ userID: string }, unknown>('BASE_API_NOTI', '/api/v1/user/clearall'),
  clear: post<{ userID: string; notificationID: string }, unknown>('BASE_API_NOTI', '/api/v1/user/clear'),
}
