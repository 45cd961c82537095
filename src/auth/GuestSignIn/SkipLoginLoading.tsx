import { useEffect, useEffectEvent } from 'react'
import { getTrucks } from '#/booking/loaders'
import { DropDownHolder } from '#/core/DropDownHolder'
import { listed } from '#/core/language'
import type { UserRecord } from '#/core/records'
import { dispatch, skipLoginAction } from '#/core/store'
import { t } from '#/core/translations'
import { registerPushToken } from '#/home/pushToken'
import { getCurrentOrderCount } from '#/orders/loaders'
import { getCardsList, getWalletBalance } from '#/payments/loaders'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Text } from '#/ui/Text'

type SkipLoginLoadingProps = {
  user: UserRecord
  close: () => void
}

/**
 * Loads the account of a guest who has just signed in, then closes the sheet. Loading goes on if the customer closes
 * the sheet before.
 */
export function SkipLoginLoading({ user: { userName }, close }: SkipLoginLoadingProps) {
  const remainingApiCalls = async () => {
    await getCardsList()
    await getWalletBalance()
    void getTrucks()
    await getCurrentOrderCount()
    dispatch(skipLoginAction(true))
    DropDownHolder.alert('success', listed(t('Hello'), userName), t('You_have_logged_In_successfully'))
    close()
  }

  const begin = useEffectEvent(() => {
    void registerPushToken({ asks: true })
    void remainingApiCalls()
  })
  useEffect(() => begin(), [])

  return (
    <>
      <Text variant="row" align="center">
        {t('please_wait_we_are_fetching_your_profile')}
      </Text>
      <LoadingIndicator />
    </>
  )
}
