import { bookingApi } from '#/booking/api'
import { showError } from '#/core/DropDownHolder'
import { load } from '#/core/load'
import { dispatch, labourAction, orderBookingTimeAction, trucksAction } from '#/core/store'

/** The catalogue of the store: trucks, workers and the hours of loading. */

export const getTrucks = (userID: string | null) =>
  load(bookingApi.getAllFleetDetails(userID ? { userID } : {}), (trucks) => dispatch(trucksAction(trucks)), showError)

export const getHelpers = () => load(bookingApi.workerPrice(), (labour) => dispatch(labourAction(labour)), showError)

export const orderBookingTimings = () =>
  load(bookingApi.getOrderBookingTimingsMessage(), (message) => dispatch(orderBookingTimeAction(message)))
