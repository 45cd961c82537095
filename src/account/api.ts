import { get, post } from '#/core/client'
import type { SupportCenter } from '#/core/records'
import type { Language } from '#/core/translations'

export const accountApi = {
  supportCenters: get<{ userID: string }, SupportCenter[]>('BASE_API_URL', '/api/v1/user/supportCenters'),
  updateDefaultLang: post<{ userID: string; defaultLang: Language }, unknown>(
    'BASE_API_URL',
    '/api/v1/user/updateDefaultLang',
  ),
}
