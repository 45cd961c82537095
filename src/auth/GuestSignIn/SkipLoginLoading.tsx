import { useEffect, useEffectEvent, useState } from 'react'
import { getSupportCenters } from '#/account/supportCenters'
import { enter } from '#/auth/enter'
import { helloTo } from '#/auth/hello'
import { getTrucks } from '#/booking/loaders'
import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import type { SupportCenter, UserRecord } from '#/core/records'
import { acceptUser, forgetSignedIn, signedInUser } from '#/core/session'
import { dispatch, skipLoginAction } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedPanel } from '#/home/BlockedPanel'
import { registerPushToken } from '#/home/pushToken'
import { getCurrentOrderCount } from '#/orders/loaders'
import { getCardsList, getWalletBalance } from '#/payments/loaders'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Text } from '#/ui/Text'

type SkipLoginLoadingProps = {
  /** Back to the number. */
  initialCallsCallBack: () => void
  userBlockedCallBack: (isBlocked: boolean) => void
  close: () => void
}

/**
 * Makes the guest a customer: his record and what the guest's screens lack of it are loaded, then the sheet closes.
 * A dismissed sheet does not stop this.
 */
export function SkipLoginLoading({ initialCallsCallBack, userBlockedCallBack, close }: SkipLoginLoadingProps) {
  const [isBlocked, setIsBlocked] = useState(false)
  const [supportCenters, setSupportCenters] = useState<SupportCenter[] | null>(null)

  const getUserDetails = async () => {
    const userID = signedInUser() ?? ''
    const reply = await ifAnswered(sessionApi.userDetails({ userID }))
    const user = reply?.success?.[0]
    if (user) {
      await storage.set('userToken', user.token)
      await userTypeChecker(user)
      return
    }
    await forgetSignedIn()
    initialCallsCallBack()
    const isExplained = reply?.error && reply.error !== 'Invalid UserID'
    dialog(t('Note'), isExplained ? reply.error : t('something_went_wrong_Please_try_again_later'))
  }

  const userTypeChecker = async (user: UserRecord) => {
    if (!user.registeredAs) {
      initialCallsCallBack()
      return enter('AuthLoading', { screen: 'SignUpScreen' })
    }
    acceptUser(user)
    if (user.status === 'active') return remainingApiCalls(user)
    userBlockedCallBack(true)
    setIsBlocked(true)
    setSupportCenters(await getSupportCenters(user.userID))
  }

  const remainingApiCalls = async ({ userID, userName }: UserRecord) => {
    await getCardsList(userID)
    await getWalletBalance(userID)
    void getTrucks(userID)
    await getCurrentOrderCount(userID)
    dispatch(skipLoginAction(true))
    DropDownHolder.alert('success', helloTo(userName), t('You_have_logged_In_successfully'))
    close()
  }

  const begin = useEffectEvent(() => {
    void registerPushToken()
    void getUserDetails()
  })
  useEffect(() => begin(), [])

  if (isBlocked) return <BlockedPanel supportCenters={supportCenters} />
  return (
    <>
      <Text variant="row" align="center">
        {t('please_wait_we_are_fetching_your_profile')}
      </Text>
      <LoadingIndicator />
    </>
  )
}
