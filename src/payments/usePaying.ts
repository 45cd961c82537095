import { useRef, useState } from 'react'
import { type ApiReply, ifAnswered, whileHere } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { type RouteName, useOpenAbove, useOpenRoute, useStayOnScreen } from '#/core/navigation'
import { onSessionEnd } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import type { BankLink } from '#/payments/api'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { useCardPageResult } from '#/payments/hostedPages/useCardPageResult'
import { getWalletBalance } from '#/payments/loaders'
import {
  closePurchase,
  forgetOpenPurchases,
  hasOpenPurchase,
  openPurchase,
  type Purchase,
  purchases,
} from '#/payments/openPurchases'
import { type AppleBill, payWithApple } from '#/payments/payWithApple'
import { dialog } from '#/platform/dialog'

type PaymentReply = ApiReply<string, BankLink & { orderID: string }>

type PayingOptions = {
  /** What is bought. Nothing for a debt that the services take once only: an order at delivery, used credit. */
  purchase?: Purchase
  /**
   * The last check before anything is sent: a time may have passed while the customer hesitated. Tells him why the payment
   * cannot go on.
   */
  check?: () => boolean | Promise<boolean>
  /** Closes the sheets that lie over the screen, before anything else is shown or opened. */
  closeSheets?: () => void
  /** A refusal leaves the sheets open: another card or code may still pay. */
  staysOnRefusal?: boolean
  /** Shows that the order is being confirmed, between a success and `onPaid`. */
  showConfirming?: () => Promise<unknown>
  /** Tells the customer of the success, and leads on. The screen stays locked until this has come to its end. */
  onPaid: (result: PaymentResult) => void | Promise<void>
  /** Shows the reason, unless given. */
  onRefused?: (error: string | undefined) => void
  /** Reads anew what a payment changes beside the balance. */
  readAnew?: () => unknown
  /** The screen that the bank's page leads to after success, if not this one: it reads `paymentRes` itself. */
  successScreen?: RouteName
}

/** `applePay` gives what Apple's sheet asks the payer for; `send` then gets the token of that sheet. */
type PaymentOptions = Partial<PayingOptions> & { applePay?: () => AppleBill }

/** Whether a payment request or Apple's sheet is open, in whatever tab of the app. */
let isOneOpen = false
onSessionEnd(() => {
  isOneOpen = false
})

async function oneAtATime<Result>(payment: () => Promise<Result>): Promise<Result | undefined> {
  if (isOneOpen) {
    DropDownHolder.alert('warn', t('Another_payment_is_on_its_way'))
    return undefined
  }
  isOneOpen = true
  try {
    return await payment()
  } finally {
    isOneOpen = false
  }
}

/**
 * The one way to pay, for every screen that takes money. The screen says what is sent, and what happens once it is paid:
 *
 *   const { isPaying, pay } = usePaying('ShipmentInfoScreen', {
 *     purchase: 'boxes',
 *     closeSheets,
 *     onPaid: ({ orderID }) => openRoute('SelectShipmentScreen', { orderID }),
 *     readAnew: readOpenOrders,
 *   })
 *   pay(() => expressApi.placePacket(body))
 *   pay((token) => expressApi.placeApplePayCompletePacket(…), { applePay: () => ({ merchantId, amount }) })
 *
 * 1. One payment at a time: the screen is locked meanwhile, and other tabs send none.
 * 2. If an earlier purchase of the same kind got no answer, the customer is asked whether he wants to buy again.
 * 3. A success or a refusal is shown; the bank's page is followed, and its result read from the route's `CardPageResults`.
 * 4. Without an answer nobody knows whether the request was paid. The customer reads just that.
 * 5. In every case the balance is read anew before the next payment can begin.
 *
 * `pay` never fails, so its promise serves `onContinue` of `PaymentSheet` and `confirm` of `StcPaySheets`. Options of a
 * single payment come with it: `pay(send, { onPaid: … })`.
 */
export function usePaying(screen: RouteName, options: PayingOptions) {
  const { userID = '' } = useProfile()
  const openRoute = useOpenRoute()
  const openAbove = useOpenAbove()
  const [isPaying, run] = useBusy()
  const isAtBank = useRef(false)
  /** The customer has been told how the payment ended, or that no answer came: he may leave while the balance is read. */
  const [isTold, setIsTold] = useState(false)
  // Whoever left now would not learn what became of his money, and might pay again.
  useStayOnScreen(isPaying && !isTold, () =>
    dialog(t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'), '', [{ text: t('ok') }]),
  )

  const readAnew = () => Promise.all([getWalletBalance(userID), options.readAnew?.()])

  /** Tells the customer how a payment has ended. Only if no answer came, the next purchase asks about this one. */
  const showResult = async (result: PaymentResult, payment: PayingOptions, purchaseID?: string) => {
    const { showConfirming, onPaid, onRefused = showError } = payment
    if (result.success && showConfirming) await whileHere(showConfirming())
    if (purchaseID && (result.success || result.error)) await closePurchase(purchaseID)
    if (result.success) await onPaid(result)
    else if (result.error) onRefused(result.error)
    else showServerIssue(t('It_may_have_been_paid'))
  }

  /** Asks a customer with an unanswered purchase of this kind. If he would rather look it up, that list opens. */
  const wantsToBuy = async ({ purchase, closeSheets }: PayingOptions) => {
    if (!purchase || !(await hasOpenPurchase(purchase))) return true
    if (await whileHere(asksToContinue())) {
      await forgetOpenPurchases(purchase)
      return true
    }
    closeSheets?.()
    openAbove(purchases[purchase])
    return false
  }

  const pay = (send: (token: object) => Promise<PaymentReply>, { applePay, ...own }: PaymentOptions = {}) =>
    run(async (isWanted) => {
      const payment = { ...options, ...own }
      const { purchase, check, closeSheets, staysOnRefusal, successScreen = screen } = payment
      let purchaseID: string | undefined
      let reading: Promise<unknown> | undefined
      setIsTold(false)

      const request = async (token: object) => {
        purchaseID = purchase && (await openPurchase(purchase))
        return (await ifAnswered(send(token))) ?? ({} as PaymentReply)
      }

      await oneAtATime(async () => {
        if (!(await wantsToBuy(payment)) || !isWanted()) return
        if (check && !(await check())) return
        const reply = await (applePay ? payWithApple(applePay(), request) : request({}))
        if (!reply) return

        if (!reply.error || !staysOnRefusal) closeSheets?.()
        if (reply.success && reply.redirectLink) {
          isAtBank.current = true
          const paymentLink = reply.redirectLink
          const errorScreen = screen
          return openRoute('CardPaymentsRedirectScreen', { paymentLink, purchaseID, successScreen, errorScreen })
        }
        reading = readAnew()
        await showResult(reply, payment, purchaseID)
        setIsTold(true)
      })
      await reading
    })

  useCardPageResult('paymentRes', (paymentRes) => {
    if (!paymentRes && !isAtBank.current) return
    isAtBank.current = false
    void run(async () => {
      const reading = readAnew()
      if (paymentRes) await showResult(paymentRes, options)
      // The customer has left the bank's page before it reported a result, perhaps just as the bank agreed.
      else DropDownHolder.alert('warn', '', t('It_may_have_been_paid'))
      setIsTold(true)
      await reading
    })
  })

  return { isPaying, pay }
}

const asksToContinue = () =>
  new Promise<boolean>((resolve) =>
    dialog(t('Earlier_request_without_an_answer'), t('It_may_have_been_paid'), [
      { text: t('Have_a_look'), onPress: () => resolve(false) },
      { text: t('Continue'), onPress: () => resolve(true) },
    ]),
  )
