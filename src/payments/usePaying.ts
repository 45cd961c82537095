import { type ApiReply, ifAnswered, whileHere } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { type RouteName, useOpenAbove, useOpenRoute, useStayOnScreen } from '#/core/navigation'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import type { BankLink } from '#/payments/api'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { useCardPageResult } from '#/payments/hostedPages/useCardPageResult'
import { getWalletBalance, renewBalance } from '#/payments/loaders'
import { type AppleBill, payWithApple } from '#/payments/payWithApple'
import { deleteNote, hasNotes, notePurchase, type Purchase, purchaseLists } from '#/payments/purchaseNotes'
import { dialog } from '#/platform/dialog'
import { stillMs } from '#/ui/theme'

/** Sends a payment to its service. `token` comes from Apple's sheet, and is empty for all other ways to pay. */
type Send = (token: object) => Promise<ApiReply<string, BankLink & { orderID: string }>>

/** What a payment has led to. Without `success` and `error` the answer was lost, and nobody knows whether it was paid. */
type Outcome = PaymentResult & Partial<BankLink> & { noteID?: string }

/** How one payment ends. */
type Ending = {
  /** Tells the customer of the success, and opens the next screen. */
  onPaid: (result: PaymentResult) => void | Promise<void>
  /** Called with the reason of a refusal. By default the customer is shown the reason. */
  onRefused?: (error: string | undefined) => void
  /** Whether the sheets stay open after a refusal, so that the customer can try another card or code. */
  staysOnRefusal?: boolean
}

type PayingOptions = Ending & {
  /** What is bought. Left out for orders that are paid at delivery: the services let nobody pay those twice. */
  purchase?: Purchase
  /** Called before anything is sent. If the payment is no longer possible, shows why and returns false. */
  check?: () => boolean
  closeSheets?: () => void
  /** Called before `onPaid`, to show that the order is being confirmed. The customer does not read the result yet. */
  showConfirming?: () => Promise<unknown>
  /** Loads again what a payment changes, except the balance, which is always loaded. Nobody waits for it. */
  readAnew?: () => unknown
  /** The screen that opens if the bank's page reports a success, instead of this one. It reads `paymentRes` itself. */
  successScreen?: RouteName
}

/**
 * Every screen that takes money pays by this hook. The screen says what is sent, and what happens afterwards:
 *
 *   const { isPaying, pay } = usePaying('ShipmentInfoScreen', {
 *     purchase: 'boxes',
 *     closeSheets,
 *     onPaid: ({ orderID }) => openRoute('SelectShipmentScreen', { orderID }),
 *     readAnew: readOpenOrders,
 *   })
 *   pay(() => expressApi.placePacket(body))
 *   pay((token) => expressApi.placeApplePayCompletePacket({ …, token }), { applePay: { merchantId, amount } })
 *
 * 1. If the answer to an earlier purchase of this kind was lost, the customer is asked whether to buy again.
 * 2. `check` looks once more whether the payment is still possible.
 * 3. The request is sent, for Apple Pay after Apple's sheet.
 * 4. If the bank has to confirm the payment, its page opens, and returns the result to this screen.
 * 5. The customer reads whether the payment has succeeded, was refused, or got no answer.
 *
 * The promise of `pay` settles after the last step: `PaymentSheet` and `StcPaySheets` are locked until then. Nobody waits
 * for the new balance. `onPaid`, `onRefused` and `staysOnRefusal` can be passed to `pay` as well, for one way to pay. They
 * do not count for the result of the bank's page.
 */
export function usePaying(screen: RouteName, options: PayingOptions) {
  const { purchase, check, closeSheets, showConfirming, successScreen = screen } = options
  const openRoute = useOpenRoute()
  const openAbove = useOpenAbove()
  const [isPaying, run] = useBusy()
  // The bank's page returns its result to this screen.
  useStayOnScreen(isPaying, () =>
    dialog(t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'), '', [{ text: t('ok') }]),
  )
  /** What may have become of a request without an answer. Trips are paid already, with their package. */
  const lostText = t(purchase === 'trips' ? 'It_may_have_arrived' : 'It_may_have_been_paid')

  const readAnew = (result: PaymentResult) => {
    if (result.error) void getWalletBalance()
    else renewBalance()
    void options.readAnew?.()
  }

  /**
   * Asks whether to buy again if the answer to an earlier purchase was lost. Opens the list of purchases if the customer
   * would rather have a look first.
   */
  const wantsToBuy = async () => {
    if (!purchase || !(await hasNotes(purchase))) return true
    if (await whileHere(asksToContinue(lostText))) return true
    closeSheets?.()
    openAbove(purchaseLists[purchase])
    return false
  }

  /**
   * Whether the payment is still possible. If not, the check has told the customer why, and may have changed the order.
   * The payment stays locked for a moment, so that the second press of a double tap does not agree to the change.
   */
  const isPossible = async () => {
    if (!check || check()) return true
    await new Promise((resolve) => setTimeout(resolve, stillMs))
    return false
  }

  const request = async (send: Send, token: object): Promise<Outcome> => {
    const noteID = purchase && (await notePurchase(purchase))
    return { ...(await ifAnswered(send(token))), noteID }
  }

  const showOutcome = async (outcome: Outcome, { onPaid, onRefused = showError }: Ending) => {
    const { success, error, noteID } = outcome
    readAnew(outcome)
    if (success && showConfirming) await whileHere(showConfirming())
    if (noteID && (success || error)) await deleteNote(noteID)
    if (success) await onPaid(outcome)
    else if (error) onRefused(error)
    else showServerIssue(lostText)
  }

  const pay = (send: Send, { applePay, ...own }: Partial<Ending> & { applePay?: AppleBill } = {}) => {
    const ending = { ...options, ...own }

    const sendAndTell = async () => {
      const outcome = await (applePay ? payWithApple(applePay, (token) => request(send, token)) : request(send, {}))
      if (!outcome) return
      const { success, error, redirectLink: paymentLink, noteID } = outcome
      if (!error || !ending.staysOnRefusal) closeSheets?.()
      if (!success || !paymentLink) return showOutcome(outcome, ending)
      openRoute('CardPaymentsRedirectScreen', { paymentLink, noteID, successScreen, errorScreen: screen })
    }

    return run(async () => {
      if ((await wantsToBuy()) && (await isPossible())) await sendAndTell()
    })
  }

  useCardPageResult('paymentRes', (paymentRes) => {
    if (paymentRes) void run(() => showOutcome(paymentRes, options))
  })

  return { isPaying, pay }
}

const asksToContinue = (lostText: string) =>
  new Promise<boolean>((resolve) =>
    dialog(t('Earlier_request_without_an_answer'), lostText, [
      { text: t('Have_a_look'), onPress: () => resolve(false) },
      { text: t('Continue'), onPress: () => resolve(true) },
    ]),
  )
