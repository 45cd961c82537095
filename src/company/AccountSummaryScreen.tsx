import { useState } from 'react'
import { companyApi } from '#/company/api'
import { CreditPanel } from '#/company/CreditPanel'
import { type Credit, getCreditDetails } from '#/company/credit'
import type { ApiReply } from '#/core/client'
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
  /**
   * Whether the last request brought these figures. After a failed one a colleague may have paid already, so the button
   * loads the figures again instead of paying.
   */
  const [isCurrent, setIsCurrent] = useState(false)

  const credit = useLoad(
    async (): Promise<ApiReply<Credit>> => {
      if (!userID) return { success: nothing }
      setIsCurrent(false)
      const reply = await getCreditDetails(userID)
      setIsCurrent(!!reply.success)
      if (reply.success?.message) DropDownHolder.alert('warn', reply.success.message)
      return reply
    },
    { onReturn: true, onError: showRefusal },
  )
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
            {isCurrent || credit.isLoading || !userID ? (
              <FullButton
                text={t('Pay')}
                disabled={credit.isLoading || !(creditsUsed > 0)}
                onPress={() => openRoute('PayUsedCreditScreen', { amount: creditsUsed })}
              />
            ) : (
              <FullButton outline text={t('Try_again')} onPress={() => void credit.reload()} />
            )}
          </CreditPanel>
        )}
      </Loaded>
    </Screen>
  )
}
