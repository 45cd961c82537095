import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { LinkedPage } from '#/payments/hostedPages/LinkedPage'
import { type ResultLink, resultsOf } from '#/payments/hostedPages/resultLinks'
import { useLeavePageQuestion } from '#/payments/hostedPages/useLeavePageQuestion'
import { initialLink, onLink, openLink } from '#/platform/links'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'

/** The link that started the app is answered once, however often this screen opens. */
let isStartAnswered = false

/** An older way to pay with Apple Pay: the page runs outside the app, and its result comes back as a link. */
export default function AddAmntApplePayRedirectScreen() {
  const params = useParams('AddAmntApplePayRedirectScreen')
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const [isEnded, setIsEnded] = useState(false)
  useLeavePageQuestion(() => false, !!params && !isEnded)
  useEffect(() => {
    if (isEnded) goBack()
  }, [isEnded, goBack])

  const handleOpenURL = useEffectEvent((link: string) => {
    for (const result of resultsOf(link)) answer(result)
  })

  const answer = ({ of, isSuccess, error = t('Something_went_wrong'), last }: ResultLink) => {
    if (!isSuccess) {
      DropDownHolder.alert('error', error)
      return setIsEnded(true)
    }
    if (of === 'addAmnt') {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      openRoute('PaymentScreen', { isAmountAdded: true })
    } else if (of === 'payUsedCredit') {
      DropDownHolder.alert('success', t('credit_amount_paid_successfully'))
      openRoute('AccountSummaryScreen', { isPaid: true })
    } else returnToBooking(last)
  }

  /** Only a confirmation that is still there knows its booking. */
  const returnToBooking = (orderID: string) => {
    const confirmation = navigation.getState()?.routes.find(({ name }) => name === 'SubmitOrderScreen')
    if (!confirmation) return setIsEnded(true)
    const paymentRes = { success: 'Payment is done and order placed successfully', orderID }
    openRoute('SubmitOrderScreen', { paymentRes } as never)
  }

  useEffect(() => {
    void initialLink().then((link) => {
      if (link && !isStartAnswered) handleOpenURL(link)
      isStartAnswered = true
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
