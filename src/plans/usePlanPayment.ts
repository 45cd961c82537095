import { useEffect, useState } from 'react'
import type { ApiReply } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { useFinishAt } from '#/core/navigation'
import { dispatch, tripCountAction, useProfile } from '#/core/store'
import { t, tText } from '#/core/translations'
import type { BankLink } from '#/payments/api'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { getWalletBalance } from '#/payments/loaders'
import { amountBesideWallet, isCard, type PaymentChoice } from '#/payments/rules'
import { applePayRow } from '#/payments/sheet/rows'
import type { StcPayment } from '#/payments/sheet/StcPaySheets'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'
import { needsAnotherDay } from '#/plans/plan'
import { dialog } from '#/platform/dialog'

type Bought = ApiReply<string, BankLink>

/** The calls that pay for one kind of plan: one for each way to pay, with the wallet or without it. */
export type PlanCalls<StcDetails> = {
  byWallet: () => Promise<Bought>
  byCard: (card: { cardNumber: string; cvv: string }, isWallet: boolean) => Promise<Bought>
  askStcPay: (mobileNumber: string, isWallet: boolean) => Promise<ApiReply<StcDetails>>
  confirmStcPay: (payment: StcPayment<StcDetails>, isWallet: boolean) => Promise<Bought>
  /** Given for plans that can be paid by Apple Pay. */
  byApplePay?: (token: object, wallet: { walletAmount: string; wallet: 'yes' | 'no' }) => Promise<Bought>
}

type PlanPaymentOptions<StcDetails> = {
  screen: 'MonthlyContractPaymentScreen' | 'MonthlyTripPaymentScreen'
  total: number
  firstDay: Date
  purchase: 'contracts' | 'packages'
  calls: PlanCalls<StcDetails>
  /** The list of the customer's plans. It opens after a payment, except in the two cases below. */
  list: 'MonthlyContractListScreen' | 'MonthlyTrip'
  /** Whether the wallet opens after a payment by card for which the bank has no page. */
  cardLeadsToWallet: (isWallet: boolean) => boolean
  /** Opens another screen than the list after a payment on the bank's page. */
  onPaidAtBank?: () => void
}

export type PlanSheet = 'terms' | 'payment' | 'stcPay'

/** Takes the payment for a monthly contract or for a package of trips, starting with its terms. */
export function usePlanPayment<StcDetails extends object>(options: PlanPaymentOptions<StcDetails>) {
  const { screen, total, firstDay, purchase, calls, list, cardLeadsToWallet, onPaidAtBank } = options
  const { userID } = useProfile()
  const finishAt = useFinishAt()
  const [sheet, setSheet] = useState<PlanSheet>()
  const closeSheet = () => setSheet(undefined)
  const payment = usePaymentChoice(total)
  const { balance } = payment

  useEffect(() => {
    if (userID) void getWalletBalance()
  }, [userID])

  const addCard = useAddCard(screen, { onReturn: () => setSheet('payment') })

  const onPaid = ({ success = '' }: PaymentResult, openNext = () => finishAt(list)) => {
    // Until the packages are counted again, the dashboard opens their list instead of an empty form.
    if (purchase === 'packages') dispatch(tripCountAction(null))
    DropDownHolder.alert('success', '', tText(success))
    openNext()
  }

  const { isPaying, pay } = usePaying(screen, {
    purchase,
    // The form has checked this too, but the customer may pay on another day.
    check: () => !needsAnotherDay(firstDay),
    closeSheets: closeSheet,
    onPaid: (result) => onPaid(result, onPaidAtBank),
  })

  const payByCard = (cardNumber: string, { cvv, isWallet }: PaymentChoice) =>
    pay(() => calls.byCard({ cardNumber, cvv: cvv ?? '' }, isWallet), {
      onPaid: () =>
        onPaid({ success: t('Payment_is_success') }, () =>
          finishAt(cardLeadsToWallet(isWallet) ? 'PaymentScreen' : list),
        ),
    })

  const payByApplePay = (choice: PaymentChoice) => {
    const wallet = { walletAmount: String(balance), wallet: choice.isWallet ? ('yes' as const) : ('no' as const) }
    return pay((token) => (calls.byApplePay as NonNullable<typeof calls.byApplePay>)(token, wallet), {
      applePay: { merchantId: config.ORDERS_APPLE_PAY_ID, amount: amountBesideWallet(choice, { total, balance }) },
      onPaid,
    })
  }

  const continuePayment = async (choice: PaymentChoice) => {
    if (choice.mode === 'applepay') await payByApplePay(choice)
    else if (isCard(choice.mode)) await payByCard(choice.mode, choice)
    else if (choice.mode !== 'stcpay') await pay(calls.byWallet, { onPaid })
    else setSheet('stcPay')
  }

  const payWithStcCode = (details: StcPayment<StcDetails>, { isWallet }: PaymentChoice, emptyCode: () => void) =>
    pay(() => calls.confirmStcPay(details, isWallet), {
      onPaid,
      staysOnRefusal: true,
      onRefused: (error) => {
        if (isWallet) emptyCode()
        showError(error)
      },
    })

  return {
    sheet,
    setSheet,
    closeSheet,
    isPaying,
    begin: () => setSheet('terms'),
    paymentSheet: {
      payment,
      rows: calls.byApplePay ? applePayRow() : [],
      cvvDigits: 1,
      onCodeMissing: payment.choice.isWallet ? undefined : () => dialog(t('CVV_is_mandatory')),
      onAddCard: () => {
        closeSheet()
        addCard()
      },
      onContinue: continuePayment,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: (mobileNumber: string, { isWallet }: PaymentChoice) => calls.askStcPay(mobileNumber, isWallet),
      confirm: payWithStcCode,
    },
  }
}
