import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useGoBack, useParams, useReturnTo } from '#/core/navigation'
import { t } from '#/core/translations'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { type ResultLink, resultsOf } from '#/payments/hostedPages/resultLinks'
import { useLeavePageQuestion } from '#/payments/hostedPages/useLeavePageQuestion'
import { initialLink, onLink, openLink } from '#/platform/links'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'

/** Whether the link that started the app has been handled. This screen must not handle it again when it reopens. */
let isFirstLinkHandled = false

/** An older way to pay by Apple Pay: its page opens in the browser, and returns the result to the app by a link. */
export default function AddAmntApplePayRedirectScreen() {
  const params = useParams('AddAmntApplePayRedirectScreen')
  const navigation = useNavigation()
  const returnTo = useReturnTo()
  const goBack = useGoBack()
  const [isEnded, setIsEnded] = useState(false)
  useLeavePageQuestion(() => false, !!params && !isEnded)
  useEffect(() => {
    if (isEnded) goBack()
  }, [isEnded, goBack])

  const handleOpenURL = useEffectEvent((link: string) => {
    for (const result of resultsOf(link)) showResult(result)
  })

  const showResult = ({ kind, isSuccess, error = t('Something_went_wrong'), last }: ResultLink) => {
    if (!isSuccess) {
      DropDownHolder.alert('error', error)
      return setIsEnded(true)
    }
    if (kind === 'addAmnt') {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      returnTo('PaymentScreen', { isAmountAdded: true })
    } else if (kind === 'payUsedCredit') {
      DropDownHolder.alert('success', t('credit_amount_paid_successfully'))
      returnTo('AccountSummaryScreen', { isPaid: true })
    } else returnToBooking(last)
  }

  /** Shows the result on the booking's confirmation screen. If that is no longer open, this page just closes. */
  const returnToBooking = (orderID: string) => {
    const confirmation = navigation.getState()?.routes.find(({ name }) => name === 'SubmitOrderScreen')
    if (!confirmation) return setIsEnded(true)
    const paymentRes = { success: 'Payment is done and order placed successfully', orderID }
    returnTo('SubmitOrderScreen', { paymentRes })
  }

  useEffect(() => {
    void initialLink().then((link) => {
      if (link && !isFirstLinkHandled) handleOpenURL(link)
      isFirstLinkHandled = true
    })
    return onLink((link) => handleOpenURL(link))
  }, [])

  const openOutside = (url: string) => {
    void openLink(url)
    return false
  }

  return (
    <Screen scrolls={false} header={<HeaderBackBtn title={t('Apple_pay')} />}>
      <LinkedPage params={params} title={t('Apple_pay')} shouldLoad={openOutside} />
    </Screen>
  )
}
