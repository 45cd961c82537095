import { type CreditDetails, companyApi } from '#/company/api'
import type { ApiReply } from '#/core/client'

export type Credit = CreditDetails & { message?: string }

/** Reads a company's credit. The service may send the figures with a warning inside `error`; that is a success here. */
export async function getCreditDetails(userID: string): Promise<ApiReply<Credit>> {
  const reply = await companyApi.getCompanyCreditDetails({ userID })
  const error: unknown = reply.error
  return error instanceof Object ? { success: error as Credit } : reply
}
