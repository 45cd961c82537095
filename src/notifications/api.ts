import { get, post } from '#/core/client'
import type { NotificationRecord } from '#/core/records'

export const notificationsApi = {
  /** In any order. */
  notifications: get<{ userID: string }, NotificationRecord[]>('BASE_API_NOTI', '/api/v1/user/notifications'),
  /** All but those that are meant for everyone. */
  clearall: post<{ userID: string }, unknown>('BASE_API_NOTI', '/api/v1/user/clearall'),
  clear: post<{ userID: string; notificationID: string }, unknown>('BASE_API_NOTI', '/api/v1/user/clear'),
}
