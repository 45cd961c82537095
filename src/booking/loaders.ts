import { bookingApi } from '#/booking/api'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { load } from '#/core/load'
import { signedInUser } from '#/core/session'
import { dispatch, getState, labourAction, orderBookingTimeAction, trucksAction } from '#/core/store'

/** Load the catalogue into the store: trucks, workers and booking hours. */

export const getTrucks = (userID: string | null) =>
  load(bookingApi.getAllFleetDetails(userID ? { userID } : {}), (trucks) => dispatch(trucksAction(trucks)), showError)

export const getHelpers = () => load(bookingApi.workerPrice(), (labour) => dispatch(labourAction(labour)), showError)

/** Loads the trucks if that failed when the app started. The customer is waiting for them, so a failure is shown. */
export async function needTrucks() {
  if (!getState().trucks && !(await getTrucks(signedInUser()))) showServerIssue()
}

export const orderBookingTimings = () =>
  load(bookingApi.getOrderBookingTimingsMessage(), (message) => dispatch(orderBookingTimeAction(message)))
