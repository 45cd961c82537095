import { bookingApi } from '#/booking/api'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { load } from '#/core/load'
import { signedInUser } from '#/core/session'
import { dispatch, getState, labourAction, orderBookingTimeAction, trucksAction } from '#/core/store'

/** The catalogue of the store: trucks, workers and the hours of loading. */

export const getTrucks = (userID: string | null) =>
  load(bookingApi.getAllFleetDetails(userID ? { userID } : {}), (trucks) => dispatch(trucksAction(trucks)), showError)

export const getHelpers = () => load(bookingApi.workerPrice(), (labour) => dispatch(labourAction(labour)), showError)

/** The services may have been away when the app started. Who now waits for these to choose from hears of it. */
export async function needTrucks() {
  if (!getState().trucks && !(await getTrucks(signedInUser()))) showServerIssue()
}

export async function needHelpers() {
  if (!getState().labour && !(await getHelpers())) showServerIssue()
}

export const orderBookingTimings = () =>
  load(bookingApi.getOrderBookingTimingsMessage(), (message) => dispatch(orderBookingTimeAction(message)))
