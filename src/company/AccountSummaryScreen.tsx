import { useEffect } from 'react'
import { companyApi } from '#/company/api'
import { CreditPanel } from '#/company/CreditPanel'
import { type Credit, getCreditDetails } from '#/company/credit'
import { DropDownHolder, showRefusal } from '#/core/DropDownHolder'
import { useOpenRoute, useRouteResult } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

const nothing = { creditLimit: 0, creditsUsed: 0, contractNumber: 0 }

/** A company's credit, and a button to pay the part that is used. */
export default function AccountSummaryScreen() {
  const userID = signedInUser()
  const openRoute = useOpenRoute()
  const credit = useLoad<Credit>(async () => (userID ? getCreditDetails(userID) : { success: nothing }), {
    onReturn: true,
    onError: showRefusal,
  })
  const warning = credit.data?.message
  useEffect(() => {
    if (warning) DropDownHolder.alert('warn', warning)
  }, [warning])
  // The figures of this reply are not shown. Only its error is.
  useLoad(() => (userID ? companyApi.accountSummaryOfCurrentMonthOfACompany({ userID }) : undefined), {
    onError: showRefusal,
  })

  useRouteResult('AccountSummaryScreen', ['isPaid', 'paymentRes'], ({ isPaid, paymentRes }) => {
    if (isPaid || !paymentRes) return
    if (paymentRes.success) DropDownHolder.alert('success', '', paymentRes.success)
    else showRefusal(paymentRes.error)
  })

  return (
    <Screen>
      <Loaded from={credit}>
        {({ creditsUsed, creditLimit, contractNumber }) => (
          <CreditPanel
            contractNumber={contractNumber}
            used={creditsUsed}
            limit={creditLimit}
            isLoading={credit.isLoading}
            mark={<Icon name="info" size={20} color={colors.MUTED_COLOR} />}
          >
            <FullButton
              text={t('Pay')}
              disabled={credit.isLoading || !(creditsUsed > 0)}
              onPress={() => openRoute('PayUsedCreditScreen', { amount: creditsUsed })}
            />
          </CreditPanel>
        )}
      </Loaded>
    </Screen>
  )
}
