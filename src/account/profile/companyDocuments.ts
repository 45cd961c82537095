import { accountApi } from '#/account/api'
import { getUserDetails } from '#/account/profile/getUserDetails'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { customerID } from '#/core/session'

/** The pictures of a company's documents, which the service names "vat0", "vat1" and so on. No screen shows them. */

/** The first free name for a new picture. */
export function forNewImgs(images: { name: string }[] | undefined, prefix: string) {
  const taken = new Set(images?.map(({ name }) => name))
  let index = 0
  while (taken.has(`${prefix}${index}`)) index += 1
  return `${prefix}${index}`
}

export async function deleteCompanyImages(name: string) {
  const documents = { vat: name.includes('vat') ? [name] : [] }
  const reply = await ifAnswered(accountApi.deleteCompanyDocuments({ userID: customerID(), documents }))
  if (!reply) return
  if (!reply.success) return showError(reply.error)
  void getUserDetails()
  DropDownHolder.alert('success', 'Image deleted successfully')
}
