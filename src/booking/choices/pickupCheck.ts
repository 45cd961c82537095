import { bookingApi } from '#/booking/api'
import type { PickupTime } from '#/booking/timeSlots'
import { storage } from '#/platform/storage'
import { showError, showServerIssue } from '#/ui/DropDownHolder'

/** Asks the order service whether a truck can be there by then, and shows its reason if not. */
export async function pickupTimeValidation(pickupDateTime: PickupTime): Promise<boolean> {
  try {
    const userID = await storage.get('userID')
    const reply = await bookingApi.validateOrderPickupTime({ userID, pickupDateTime })
    if (reply.success) return true
    showError(reply.error ?? '')
  } catch {
    showServerIssue()
  }
  return false
}
