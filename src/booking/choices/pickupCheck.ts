import { bookingApi } from '#/booking/api'
import { ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import type { PickupTime } from '#/core/records'
import { signedInUser } from '#/core/session'

/** Asks the order service whether a truck can come at this time, and shows the reason if not. */
export async function pickupTimeValidation(pickupDateTime: PickupTime, showReason = showError): Promise<boolean> {
  const reply = await ifAnswered(bookingApi.validateOrderPickupTime({ userID: signedInUser(), pickupDateTime }))
  if (!reply) showServerIssue()
  else if (!reply.success) showReason(reply.error)
  return !!reply?.success
}
