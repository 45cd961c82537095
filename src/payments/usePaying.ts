import { useRef, useState } from 'react'
import type { ApiReply } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { type RouteName, useOpenRoute, useStayOnScreen } from '#/core/navigation'
import { onSessionEnd } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import type { BankLink } from '#/payments/api'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { useCardPageResult } from '#/payments/hostedPages/useCardPageResult'
import { getWalletBalance } from '#/payments/loaders'
import { forgetPayments } from '#/payments/payOnce'
import { dialog } from '#/platform/dialog'

onSessionEnd(forgetPayments)

type PaymentReply = ApiReply<string, BankLink & { orderID: string }>

type Outcome = {
  /**
   * The service has answered, or nobody did: close the sheets that lie over the screen, or leave them for another try.
   * Runs before anything else is shown or opened.
   */
  onAnswer?: (reply: PaymentReply | undefined) => void
  /** It is paid, here or on the bank's page. The screen stays locked until this has come to its end. */
  onPaid: (result: PaymentResult) => void | Promise<void>
  /** Shows the reason, unless given. */
  onRefused?: (error: string | undefined) => void
}

type PayingOptions = Outcome & {
  /** What a payment changes beside the balance, and may have changed where no answer came. */
  readAnew?: () => unknown
  /** Where the bank's page leads once it is paid, if not back here: that screen reads `paymentRes` itself. */
  successScreen?: RouteName
}

/**
 * The one way to pay, for every screen that takes money. The screen says what is sent, and what happens once it is paid:
 *
 *   const { isPaying, pay } = usePaying('ShipmentInfoScreen', {
 *     onAnswer: closeSheet,
 *     onPaid: ({ orderID }) => openRoute('SelectShipmentScreen', { orderID }),
 *     readAnew: readOpenOrders,
 *   })
 *   pay(() => expressApi.placePacket(body))
 *   pay(() => payWithApple({ merchantId, amount }, (token) => expressApi.placeApplePayCompletePacket(…)))
 *
 * From the press to the end nothing else is paid, and no way back leads out. The bank's page is followed and its result
 * read: the screen's route takes `CardPageResults`. A refusal is shown, and a lost answer too. Whatever came of it, the
 * balance is read anew before the next payment can begin.
 *
 * `pay` never fails, so its promise serves `onContinue` of `PaymentSheet` and `confirm` of `StcPaySheets`. What only one
 * payment does otherwise comes with it: `pay(send, { onPaid: … })`.
 */
export function usePaying(screen: RouteName, options: PayingOptions) {
  const { readAnew, successScreen = screen } = options
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  const [isPaying, run] = useBusy()
  const isAtBank = useRef(false)
  /** He has been told that nobody knows: he need not wait for more. */
  const [isLost, setIsLost] = useState(false)
  // Whoever left now would not learn what became of his money, and might pay again.
  useStayOnScreen(isPaying && !isLost, () =>
    dialog(t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'), '', [{ text: t('ok') }]),
  )

  /** Without a result nobody knows what was paid. */
  const end = async (result?: PaymentResult, { onPaid, onRefused = showError }: Outcome = options) => {
    const reading = Promise.all([getWalletBalance(userID), readAnew?.()])
    if (result?.success) await onPaid(result)
    else if (result) onRefused(result.error)
    await reading
  }

  /** Sends the payment. Nothing comes back where the payer has turned away before anything was sent. */
  const pay = (send: () => Promise<PaymentReply | undefined>, own?: Partial<Outcome>) => {
    const outcome = { ...options, ...own }
    return run(
      async () => {
        setIsLost(false)
        const reply = await send()
        if (!reply) return
        outcome.onAnswer?.(reply)
        if (!reply.success || !reply.redirectLink) return end(reply, outcome)
        isAtBank.current = true
        openRoute('CardPaymentsRedirectScreen', {
          paymentLink: reply.redirectLink,
          successScreen,
          errorScreen: screen,
        })
      },
      () => {
        outcome.onAnswer?.(undefined)
        setIsLost(true)
        showServerIssue(t('Nobody_knows_whether_it_has_arrived'))
        return end()
      },
    )
  }

  useCardPageResult('paymentRes', (paymentRes) => {
    // He may have left the page just as his bank agreed.
    if (paymentRes || isAtBank.current) void run(() => end(paymentRes))
    isAtBank.current = false
  })

  return { isPaying, pay }
}
