import { useEffect, useEffectEvent, useState } from 'react'
import { config } from '#/core/config'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { useProfile } from '#/core/store'
import { orderPaymentApi, type StcOrderPayment } from '#/payments/api'
import { getWalletBalance, readBalance } from '#/payments/loaders'
import { amountBesideWallet, isCard, nothingChosen, type PaymentChoice, settleChoice } from '#/payments/rules'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { applePayRow } from '#/payments/sheet/rows'
import { type StcPayment, StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'

type OrderPaymentProps = {
  /** What is still to be paid; null while nothing is. */
  orderDetails: OrderRecord | null
  /** Given up, or paid. */
  close: () => void
  /** Reads the lists anew: the order may be paid, also where no answer came. */
  currentOrdersHandler: () => Promise<unknown>
}

/** Pays an order that was booked to be paid at delivery. Its owner may be a partner, its payer is who is signed in. */
export function OrderPayment({ orderDetails, close, currentOrdersHandler }: OrderPaymentProps) {
  const { userID = '' } = useProfile()
  const { orderID = '', userID: owner = '', totalPrice = 0 } = orderDetails ?? {}
  const payment = usePaymentChoice(orderDetails?.totalPrice)
  const [isStcPay, setIsStcPay] = useState(false)
  // The page that takes a new card only covers it: back from there he finds the ways to pay as he left them.
  const isOpen = orderDetails !== null

  const begin = useEffectEvent(() => {
    payment.set(nothingChosen)
    setIsStcPay(false)
    if (orderID) void getWalletBalance(userID)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: each order is paid in its own way
  useEffect(() => begin(), [orderID])

  const addCard = useAddCard('MyOrderScreen', { onReturn: () => {} })
  const { pay } = usePaying('MyOrderScreen', {
    closeSheets: close,
    staysOnRefusal: true,
    onPaid: ({ success = '' }) => DropDownHolder.alert('success', '', success),
    readAnew: currentOrdersHandler,
  })

  const order = { userID: owner, orderID, paidBy: userID }

  /** The service takes from the wallet what is in it by then, and Apple's sheet asks for the rest. */
  const payUsingApplePay = (choice: PaymentChoice) => {
    let bill = { total: totalPrice, balance: 0 }
    const agreed = () => settleChoice(choice, bill)
    return pay(
      (token) =>
        orderPaymentApi.padOrderPaymentUsingApplePay({
          token,
          ...order,
          amount: totalPrice,
          wallet: agreed().isWallet ? 'yes' : 'no',
        }),
      {
        check: async () => {
          const { success, error } = await readBalance(userID)
          if (success) bill = { ...bill, balance: success.amount }
          else showError(error)
          return !!success
        },
        applePay: () => ({ merchantId: config.APPLE_PAY_ID, amount: amountBesideWallet(agreed(), bill) }),
      },
    )
  }

  const paymentHandler = async (choice: PaymentChoice) => {
    const { mode, isWallet, cvv } = choice
    if (mode === 'stcpay') return setIsStcPay(true)
    if (mode === 'applepay') return payUsingApplePay(choice)
    if (!isCard(mode)) return pay(() => orderPaymentApi.usingWallet({ userID, orderID }))
    const payByCard = isWallet ? orderPaymentApi.usingCardAndWallet : orderPaymentApi.usingCard
    const bill = { userID: owner, orderID, amount: totalPrice, paidBy: userID }
    await pay(() => payByCard({ ...bill, cardNumber: mode, cvv: cvv ?? '' }))
  }

  const stcPayGateway = (mobileNumber: string, { isWallet }: PaymentChoice) => {
    const ask = isWallet ? orderPaymentApi.padUsingSTCAndWallet : orderPaymentApi.padUsingSTC
    return ask({ mobileNumber, userID, orderID })
  }

  const stcPaymentConfirmation = (
    { mobileNumber, otp, amount, otpReference, stcPayPmtReference, walletAmount = 0 }: StcPayment<StcOrderPayment>,
    { isWallet }: PaymentChoice,
    emptyCode: () => void,
  ) => {
    const confirmed = { mobileNumber, ...order, amount }
    return pay(
      () =>
        isWallet
          ? orderPaymentApi.padUsingSTCAndWalletConfirmation({
              ...confirmed,
              OtpReference: otpReference,
              OtpValue: otp,
              STCPayPmtReference: stcPayPmtReference,
              walletAmount,
            })
          : orderPaymentApi.padUsingSTCConfirmation({ ...confirmed, otpReference, OtpValue: otp, stcPayPmtReference }),
      {
        onRefused: (error) => {
          emptyCode()
          showError(error)
        },
      },
    )
  }

  return (
    <>
      <PaymentSheet
        open={isOpen && !isStcPay}
        onClose={close}
        payment={payment}
        rows={applePayRow()}
        cvvDigits={1}
        onContinue={paymentHandler}
        onAddCard={addCard}
      />
      <StcPaySheets
        open={isOpen && isStcPay}
        choice={payment.choice}
        request={stcPayGateway}
        confirm={stcPaymentConfirmation}
        onCancel={close}
      />
    </>
  )
}
