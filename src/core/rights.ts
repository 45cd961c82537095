import type { Profile } from '#/core/records'

/** What a customer may do, by the user's record. An empty record is a guest. The local services judge by these rules too. */

/** A blocked customer sees the reason instead of the booking forms, and can buy nothing. */
export const isBlocked = ({ userID, status }: Profile) => !!userID && status !== 'active'

/** The owner of a company may do everything. An empty or missing role counts as the owner's. */
export const isOwner = ({ roleInCompany }: Profile) => !roleInCompany || roleInCompany === 'superAdmin'

/** Who may buy monthly contracts and packages: guests, individuals, owners, and employees who were given the right. */
export function canStartMonthlyPlan(profile: Profile) {
  const { userID, registeredAs, accessPermissions } = profile
  if (!registeredAs) return !userID
  if (registeredAs !== 'company') return registeredAs === 'individual'
  return isOwner(profile) || !!accessPermissions?.monthlyTripRegistration?.write
}
