import { type CreditDetails, companyApi } from '#/company/api'
import type { ApiReply } from '#/core/client'

export type Credit = CreditDetails & { message?: string }

/** Reads a company's credit. Figures that come with a warning are a success too: the warning is their `message`. */
export async function getCreditDetails(userID: string): Promise<ApiReply<Credit>> {
  const reply = await companyApi.getCompanyCreditDetails({ userID })
  const { success, error, creditLimit, creditsUsed = 0, contractNumber } = reply
  if (success || creditLimit === undefined) return reply
  return { success: { creditLimit, creditsUsed, contractNumber, message: error } }
}
