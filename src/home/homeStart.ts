import { useEffect, useRef } from 'react'
import { getHelpers, getTrucks, orderBookingTimings } from '#/booking/loaders'
import { ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { loadScreens } from '#/core/lazyScreen'
import { afterInterruption } from '#/core/load'
import { enter } from '#/core/navigation'
import { checkUser, signedInUser } from '#/core/session'
import { currentTabAction, dispatch, getState, useStore } from '#/core/store'
import { getAllowedCities, getPacketMaxQuantity } from '#/express/loaders'
import { registerPushToken } from '#/home/pushToken'
import { openLiveEvents, socketEvents, useLiveEvents } from '#/notifications/liveEvents'
import { getCardsList, getWalletBalance } from '#/payments/loaders'
import { postUserLocation } from '#/places/userLocation'
import { storage } from '#/platform/storage'

type Outcome =
  /** The customer is signed in. */
  | { userID: string }
  /** The customer is a guest. */
  | { userID: null }
  /** The session has ended, or the registration is not finished. Another screen has opened. */
  | undefined

/**
 * What each home screen does when it opens. It loads the shared data, registers the push token, sends the phone's
 * position and opens the live connection.
 *
 * It also reads the customer's profile if the store has none, and always with `readsAnew`. Later changes are followed by
 * `useAccountChanges`, which also reads a profile that has got lost.
 */
export function useHomeStart({ readsAnew = false } = {}) {
  const isLoggedInViaSkip = useStore((state) => state.isLoggedInViaSkip)
  const guestUserID = useStore((state) => state.profile?.userID)
  const isOpening = useRef(true)

  useEffect(() => {
    if (isLoggedInViaSkip && guestUserID) openLiveEvents(guestUserID)
  }, [isLoggedInViaSkip, guestUserID])

  return async (): Promise<Outcome> => {
    dispatch(currentTabAction(0))
    void registerPushToken({ asks: isOpening.current })
    // The dashboard does all this at each visit, but tells a refusal only once.
    const onError = isOpening.current ? showError : undefined
    isOpening.current = false
    void storage.set('firstTime', 'false')
    const userID = signedInUser()
    void getTrucks(onError)
    void getHelpers(onError)
    void getPacketMaxQuantity()
    void getAllowedCities()
    void orderBookingTimings()
    void loadScreens()
    if (!userID) return { userID }
    const isConnecting = openLiveEvents(userID)
    void getCardsList()
    void getWalletBalance()
    void storage.get('mobileNumber').then((mobileNumber) => postUserLocation({ userID, mobileNumber }))
    // The connection opens only after the start of the app or a sign-in, when the profile has just been loaded.
    if (getState().profile?.userID && (isConnecting || !readsAnew)) return { userID }
    return (await followAccount()) ? { userID } : undefined
  }
}

/** Reads the profile of a signed-in customer, and returns whether he can go on. Without an answer he can. */
async function followAccount() {
  const userID = signedInUser()
  const check = userID ? await ifAnswered(checkUser(userID)) : undefined
  if (check?.outcome === 'unregistered') enter('AuthLoading', { screen: 'SignUpScreen' })
  return check?.outcome !== 'ended' && check?.outcome !== 'unregistered'
}

/** Follows changes of the account: when the customer is suspended, and when the phone may have missed a change. */
export function useAccountChanges() {
  useLiveEvents((event) => {
    if (event === socketEvents.USER_SUSPENDED_NOTIFICATION) void followAccount()
  })
  useEffect(() => afterInterruption(() => void followAccount()), [])
}
