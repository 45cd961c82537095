import { type CreditDetails, companyApi } from '#/company/api'
import type { ApiReply } from '#/core/client'

export type Credit = CreditDetails & { message?: string }

/** What a company has used of its credit. A warning comes in place of an error, and brings the figures along. */
export async function getCreditDetails(userID: string): Promise<ApiReply<Credit>> {
  const reply = await companyApi.getCompanyCreditDetails({ userID })
  const error: unknown = reply.error
  return error instanceof Object ? { success: error as Credit } : reply
}
