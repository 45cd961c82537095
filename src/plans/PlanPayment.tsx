import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { useGoBack, useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { TermsSheet } from '#/plans/TermsSheet'
import type { PlanSheet, usePlanPayment } from '#/plans/usePlanPayment'
import { FullButton } from '#/ui/FullButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

type PlanPaymentProps<StcDetails extends object> = {
  /** From `usePlanPayment`. */
  plan: ReturnType<typeof usePlanPayment<StcDetails>>
  /** The summary of the plan. */
  children: ReactNode
}

/** The payment screen of a plan: its summary, then the terms, then the choice how to pay. Guests sign in first. */
export function PlanPayment<StcDetails extends object>({ plan, children }: PlanPaymentProps<StcDetails>) {
  const { sheet, setSheet, closeSheet } = plan
  const profile = useProfile()
  const goBack = useGoBack()
  const openRoute = useOpenRoute()
  const isFocused = useIsFocused()
  const guest = useGuestSignIn()
  const isOpen = (name: PlanSheet) => isFocused && sheet === name

  const readTerms = () => {
    closeSheet()
    openRoute('TermsScreen')
  }

  return (
    <Screen
      header={<MainBackButtonHeader title={t('Pay')} onPress={goBack} />}
      footer={
        <FullButton text={t('Pay')} loading={plan.isPaying} onPress={profile.userID ? plan.begin : guest.openLogin} />
      }
    >
      {children}
      <TermsSheet open={isOpen('terms')} onClose={closeSheet} onRead={readTerms} onAccept={() => setSheet('payment')} />
      <PaymentSheet open={isOpen('payment')} onClose={closeSheet} {...plan.paymentSheet} />
      <StcPaySheets open={isOpen('stcPay')} onCancel={closeSheet} {...plan.stcPaySheets} />
      <LoginInSkip open={guest.isLogin} close={guest.closeLogin} />
    </Screen>
  )
}
