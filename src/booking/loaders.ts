import { bookingApi } from '#/booking/api'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { load } from '#/core/load'
import type { TruckSize, TruckType } from '#/core/records'
import { signedInUser } from '#/core/session'
import { dispatch, getState, labourAction, orderBookingTimeAction, trucksAction } from '#/core/store'

/**
 * These functions load the catalogue into the store: trucks, workers and booking hours. A screen passes `onError` to show
 * why the service refused, but only if the customer waits for the answer.
 */

type OnError = (error: string | undefined) => void

export function getTrucks(onError?: OnError) {
  const userID = signedInUser()
  return load(
    bookingApi.getAllFleetDetails(userID ? { userID } : {}),
    (trucks) => dispatch(trucksAction(trucks.map(wholeSize))),
    onError,
  )
}

/** Adds to a truck what the service has left out, so that no screen has to expect gaps. */
export const wholeSize = (size: TruckSize): TruckSize => ({
  ...size,
  imagePaths: size.imagePaths ?? { logo: '' },
  truckDetails: (size.truckDetails ?? []).map(wholeType),
})

export const wholeType = (type: TruckType): TruckType => ({
  ...type,
  imagePaths: type.imagePaths ?? { logo: '' },
  loadTypeArray: type.loadTypeArray ?? [],
})

export const getHelpers = (onError?: OnError) =>
  load(
    bookingApi.workerPrice(),
    ({ oldData = [], newData = [] }) => dispatch(labourAction({ oldData, newData })),
    onError,
  )

/** Loads the trucks if that failed when the app started. The customer is waiting for them, so a failure is shown. */
export async function needTrucks() {
  if (!getState().trucks && !(await getTrucks(showError))) showServerIssue()
}

export const orderBookingTimings = () =>
  load(bookingApi.getOrderBookingTimingsMessage(), (message) => dispatch(orderBookingTimeAction(message)))
