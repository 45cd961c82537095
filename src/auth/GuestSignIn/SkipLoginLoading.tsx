import { useEffect, useEffectEvent, useState } from 'react'
import { getTrucks } from '#/booking/loaders'
import { DropDownHolder } from '#/core/DropDownHolder'
import { listed } from '#/core/language'
import type { UserRecord } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { dispatch, skipLoginAction } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedPanel } from '#/home/BlockedPanel'
import { registerPushToken } from '#/home/pushToken'
import { getCurrentOrderCount } from '#/orders/loaders'
import { getCardsList, getWalletBalance } from '#/payments/loaders'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Text } from '#/ui/Text'

type SkipLoginLoadingProps = {
  user: UserRecord
  userBlockedCallBack: (isBlocked: boolean) => void
  close: () => void
}

/**
 * Loads the account of a guest who has just signed in, then closes the sheet. Loading goes on if the customer closes
 * the sheet before.
 */
export function SkipLoginLoading({ user, userBlockedCallBack, close }: SkipLoginLoadingProps) {
  const [showsReason, setShowsReason] = useState(false)

  const userTypeChecker = async (user: UserRecord) => {
    if (!isBlocked(user)) return remainingApiCalls(user.userID, user.userName)
    userBlockedCallBack(true)
    setShowsReason(true)
  }

  const remainingApiCalls = async (userID: string, userName: string) => {
    await getCardsList(userID)
    await getWalletBalance(userID)
    void getTrucks(userID)
    await getCurrentOrderCount(userID)
    dispatch(skipLoginAction(true))
    DropDownHolder.alert('success', listed(t('Hello'), userName), t('You_have_logged_In_successfully'))
    close()
  }

  const begin = useEffectEvent(() => {
    void registerPushToken({ asks: true })
    void userTypeChecker(user)
  })
  useEffect(() => begin(), [])

  if (showsReason) return <BlockedPanel />
  return (
    <>
      <Text variant="row" align="center">
        {t('please_wait_we_are_fetching_your_profile')}
      </Text>
      <LoadingIndicator />
    </>
  )
}
