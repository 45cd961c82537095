import { useEffect, useState } from 'react'
import type { ApiReply } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { type Routes, useFinishAt, useGoBack } from '#/core/navigation'
import { useProfile } from '#/core/store'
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

/** How the order service takes the money for one kind of plan: a call for each way to pay, with the wallet or without. */
export type PlanCalls<StcDetails> = {
  byWallet: () => Promise<Bought>
  byCard: (card: { cardNumber: string; cvv: string }, isWallet: boolean) => Promise<Bought>
  askStcPay: (mobileNumber: string, isWallet: boolean) => Promise<ApiReply<StcDetails>>
  confirmStcPay: (payment: StcPayment<StcDetails>, isWallet: boolean) => Promise<Bought>
  /** On an iPhone, for plans that can be paid so. */
  byApplePay?: (token: object, wallet: { walletAmount: string; wallet: 'yes' | 'no' }) => Promise<Bought>
}

type PlanPaymentOptions<StcDetails> = {
  screen: 'MonthlyContractPaymentScreen' | 'MonthlyTripPaymentScreen'
  /** The route's own parameters: the page that takes a new card hands them back. */
  returnParams: Routes['MonthlyContractPaymentScreen'] | Routes['MonthlyTripPaymentScreen']
  total: number
  firstDay: Date
  purchase: 'contracts' | 'packages'
  calls: PlanCalls<StcDetails>
  /** The customer's plans, where a bought one leads. */
  list: 'MonthlyContractListScreen' | 'MonthlyTrip'
  /** Whether a card that has paid at once leads to the wallet in place of the list. */
  leadsToWallet: (choice: PaymentChoice) => boolean
  /** Where the bank's page leads once it has paid, if not to the list. */
  onPaidAtBank?: () => void
}

export type PlanSheet = 'terms' | 'payment' | 'stcPay'

/** From the terms over the ways to pay to the bought plan, the same for contracts and packages. */
export function usePlanPayment<StcDetails extends object>(options: PlanPaymentOptions<StcDetails>) {
  const { screen, returnParams, total, firstDay, purchase, calls, list, leadsToWallet, onPaidAtBank } = options
  const { userID } = useProfile()
  const finishAt = useFinishAt()
  const goBack = useGoBack()
  const [sheet, setSheet] = useState<PlanSheet>()
  const closeSheet = () => setSheet(undefined)
  const payment = usePaymentChoice(total)
  const { balance } = payment

  useEffect(() => {
    if (userID) void getWalletBalance(userID)
  }, [userID])

  const addCard = useAddCard(screen, { returnParams, onReturn: () => setSheet('payment') })

  const onPaid = ({ success = '' }: PaymentResult, goOn = () => finishAt(list)) => {
    DropDownHolder.alert('success', '', tText(success))
    goOn()
  }
  /** The first day of the plan has come: the customer chooses another one in the form. */
  const isTooLate = () => {
    if (!needsAnotherDay(firstDay)) return false
    closeSheet()
    goBack()
    return true
  }

  const { isPaying, pay } = usePaying(screen, {
    purchase,
    check: () => !isTooLate(),
    closeSheets: closeSheet,
    onPaid: (result) => onPaid(result, onPaidAtBank),
  })

  const payByCard = (choice: PaymentChoice, cardNumber: string) =>
    pay(() => calls.byCard({ cardNumber, cvv: choice.cvv ?? '' }, choice.isWallet), {
      onPaid: () =>
        onPaid({ success: 'Payment is success' }, () => finishAt(leadsToWallet(choice) ? 'PaymentScreen' : list)),
    })

  const payUsingApplePay = (choice: PaymentChoice) => {
    const wallet = { walletAmount: String(balance), wallet: choice.isWallet ? ('yes' as const) : ('no' as const) }
    return pay((token) => (calls.byApplePay as NonNullable<typeof calls.byApplePay>)(token, wallet), {
      applePay: () => ({
        merchantId: config.ORDERS_APPLE_PAY_ID,
        amount: amountBesideWallet(choice, { total, balance }),
      }),
      onPaid,
    })
  }

  const paymentHandler = async (choice: PaymentChoice) => {
    if (choice.mode === 'applepay') await payUsingApplePay(choice)
    else if (isCard(choice.mode)) await payByCard(choice, choice.mode)
    else if (choice.mode !== 'stcpay') await pay(calls.byWallet, { onPaid })
    else if (!isTooLate()) setSheet('stcPay')
  }

  const stcPaymentConfirmation = (
    details: StcPayment<StcDetails>,
    { isWallet }: PaymentChoice,
    emptyCode: () => void,
  ) =>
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
    begin: () => isTooLate() || setSheet('terms'),
    paymentSheet: {
      payment,
      rows: calls.byApplePay ? applePayRow() : [],
      cvvDigits: 1,
      onCodeMissing: payment.choice.isWallet ? undefined : () => dialog(t('CVV_is_mandatory')),
      onAddCard: () => {
        closeSheet()
        addCard()
      },
      onContinue: paymentHandler,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: (mobileNumber: string, { isWallet }: PaymentChoice) => calls.askStcPay(mobileNumber, isWallet),
      confirm: stcPaymentConfirmation,
    },
  }
}
